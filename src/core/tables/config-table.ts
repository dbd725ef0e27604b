import { createFieldParser } from './column-reader';

/** Values of a row, by the names of the columns. All readers share the row, so nobody may change it. */
export type ConfigRow = Record<string, unknown>;
type ChangeRow = (row: ConfigRow) => void;

/** Text of a table whose rows are parsed one by one, when they are needed. */
class UnparsedTable {
  readonly lines: readonly string[];
  private byKey?: ReadonlyMap<string, string>;
  private readonly rows = new Map<string, ConfigRow>();
  private readonly parseLine: (line: string) => ConfigRow;

  constructor(text: string, change?: ChangeRow) {
    const [names = '', types = '', ...lines] = text.split('\r\n');
    this.lines = lines.filter((line) => line.includes('`'));
    const read = createRowParser(names.split('`'), types.split('`'));
    this.parseLine = (line) => {
      const row = read(line.split('`'));
      change?.(row);
      return row;
    };
  }

  find(key: string): ConfigRow | undefined {
    this.byKey ??= new Map(this.lines.map((line) => [firstField(line), line]));
    const line = this.byKey.get(key);
    if (line === undefined) return undefined;
    const row = this.rows.get(line) ?? this.parseLine(line);
    this.rows.set(line, row);
    return row;
  }

  all(): ConfigRow[] {
    const { rows } = this;
    return this.lines.map((line) => (rows.size && rows.get(line)) || this.parseLine(line));
  }
}

/** Table that parses its rows when they are needed. After the start the game needs only a few. */
export class ConfigTable {
  private rows: ConfigRow[] = [];
  private readonly byKey = new Map<string, ConfigRow>();
  private text = '';
  private change?: ChangeRow;
  private unparsed?: UnparsedTable;

  /** All rows in the order of the file. */
  get _array(): ConfigRow[] {
    this.parseAll();
    return this.rows;
  }

  /** Rows by the text of their first field. If two have the same, the last one counts. */
  get _cacheMap(): Map<string, ConfigRow> {
    this.parseAll();
    return this.byKey;
  }

  get(key: string): ConfigRow | undefined {
    return this.parseLines()?.find(key) ?? this.byKey.get(key);
  }

  /** Sets the text of the table. Its rows replace those of an earlier text. */
  setText(text: string): void {
    this.parseAll();
    this.text = text;
    this.change = undefined;
  }

  /** Changes all rows, immediately or when they are parsed. */
  changeRows(change: ChangeRow): void {
    if (this.text && !this.change) this.change = change;
    else this._array.forEach(change);
  }

  private parseLines(): UnparsedTable | undefined {
    if (this.text) this.unparsed = new UnparsedTable(this.text, this.change);
    this.text = '';
    return this.unparsed;
  }

  private parseAll(): void {
    const draft = this.parseLines();
    if (!draft) return;
    this.unparsed = undefined;
    this.rows = draft.all();
    draft.lines.forEach((line, i) => {
      this.byKey.set(firstField(line), this.rows[i]!);
    });
  }
}

const firstField = (line: string): string => line.slice(0, line.indexOf('`'));

function createRowParser(names: readonly string[], types: readonly string[]): (fields: readonly string[]) => ConfigRow {
  const columns = names.flatMap((name, place) => {
    const read = createFieldParser(types[place] ?? '');
    return read ? [{ name, place, read }] : [];
  });
  const blank: ConfigRow = Object.fromEntries(columns.map(({ name }) => [name, null]));
  return (fields) => {
    // Copying an object that has all columns is faster than adding them one by one.
    const row: ConfigRow = fields.length < names.length ? {} : { ...blank };
    for (const { name, place, read } of columns) {
      const field = fields[place];
      if (field !== undefined) row[name] = read(field);
    }
    return row;
  };
}

/** Reads a table's text into `table`: a line of column names, a line of their types, then the rows. */
export function decodeTable(text: string, table = new ConfigTable()): ConfigTable | undefined {
  if (text.split('\r\n', 3).length < 3) return undefined;
  table.setText(text);
  return table;
}
