import { columnReader } from './column-reader';

/** A row holds the values of its columns by name. All readers share it, so nobody changes it. */
export type ConfigRow = Record<string, unknown>;

/** A decoded table. */
export class ConfigTable {
  /** All rows in the order of the file. */
  _array: ConfigRow[] = [];
  /** Rows by the text of their first field; of equal ones the last. */
  readonly _cacheMap = new Map<string, ConfigRow>();
}

/** Reads a table's text into `table`: a line of column names, a line of their types, then the rows. */
export function decodeTable(text: string, table = new ConfigTable()): ConfigTable | undefined {
  const [names, types, ...lines] = text.split('\r\n').map((line) => line.split('`'));
  if (!names || !types || !lines.length) return undefined;

  const columns = names.flatMap((name, place) => {
    const read = columnReader(types[place] ?? '');
    return read ? [{ name, place, read }] : [];
  });
  const blank: ConfigRow = Object.fromEntries(columns.map(({ name }) => [name, null]));

  table._array = [];
  for (const fields of lines) {
    if (fields.length < 2) continue;
    // A row that has its columns from the start is made faster than one that grows.
    const row: ConfigRow = fields.length < names.length ? {} : { ...blank };
    for (const { name, place, read } of columns) {
      const field = fields[place];
      if (field !== undefined) row[name] = read(field);
    }
    table._array.push(row);
    table._cacheMap.set(fields[0]!, row);
  }
  return table;
}
