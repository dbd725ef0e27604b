import { columnReader } from './column-reader';

/** A row holds the values of its columns by name. All readers share it, so nobody changes it. */
export type ConfigRow = Record<string, unknown>;
type Change = (row: ConfigRow) => void;

/** The lines of a table that hasn't been read as a whole, and the rows that somebody has asked for already. */
class Draft {
  readonly lines: readonly string[];
  private byKey?: ReadonlyMap<string, string>;
  private readonly rows = new Map<string, ConfigRow>();
  private readonly read: (line: string) => ConfigRow;

  constructor(text: string, change?: Change) {
    const [names = '', types = '', ...lines] = text.split('\r\n');
    this.lines = lines.filter((line) => line.includes('`'));
    const read = rowReader(names.split('`'), types.split('`'));
    this.read = (line) => {
      const row = read(line.split('`'));
      change?.(row);
      return row;
    };
  }

  find(key: string): ConfigRow | undefined {
    this.byKey ??= new Map(this.lines.map((line) => [keyOf(line), line]));
    const line = this.byKey.get(key);
    if (line === undefined) return undefined;
    const row = this.rows.get(line) ?? this.read(line);
    this.rows.set(line, row);
    return row;
  }

  all(): ConfigRow[] {
    const { rows } = this;
    return this.lines.map((line) => (rows.size && rows.get(line)) || this.read(line));
  }
}

/** A table whose rows are read when somebody asks for them: a start needs few of them all. */
export class ConfigTable {
  private rows: ConfigRow[] = [];
  private readonly byKey = new Map<string, ConfigRow>();
  private text = '';
  private change?: Change;
  private draft?: Draft;

  /** All rows in the order of the file. */
  get _array(): ConfigRow[] {
    this.readAll();
    return this.rows;
  }

  /** Rows by the text of their first field; of equal ones the last. */
  get _cacheMap(): Map<string, ConfigRow> {
    this.readAll();
    return this.byKey;
  }

  get(key: string): ConfigRow | undefined {
    return this.open()?.find(key) ?? this.byKey.get(key);
  }

  /** The text's rows take the place of those before. */
  take(text: string): void {
    this.readAll();
    this.text = text;
    this.change = undefined;
  }

  /** Changes all rows, or will do so when they are read. */
  changeRows(change: Change): void {
    if (this.text && !this.change) this.change = change;
    else this._array.forEach(change);
  }

  private open(): Draft | undefined {
    if (this.text) this.draft = new Draft(this.text, this.change);
    this.text = '';
    return this.draft;
  }

  private readAll(): void {
    const draft = this.open();
    if (!draft) return;
    this.draft = undefined;
    this.rows = draft.all();
    draft.lines.forEach((line, i) => {
      this.byKey.set(keyOf(line), this.rows[i]!);
    });
  }
}

const keyOf = (line: string): string => line.slice(0, line.indexOf('`'));

function rowReader(names: readonly string[], types: readonly string[]): (fields: readonly string[]) => ConfigRow {
  const columns = names.flatMap((name, place) => {
    const read = columnReader(types[place] ?? '');
    return read ? [{ name, place, read }] : [];
  });
  const blank: ConfigRow = Object.fromEntries(columns.map(({ name }) => [name, null]));
  return (fields) => {
    // A row that has its columns from the start is made faster than one that grows.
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
  table.take(text);
  return table;
}
