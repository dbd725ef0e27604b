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

  const fields = lines.filter((line) => line.length > 1);
  const rows = fields.map((): ConfigRow => ({}));
  // Column by column, which the script engine does faster than row by row.
  names.forEach((name, column) => {
    const read = columnReader(types[column] ?? '');
    if (!read) return;
    for (let row = 0; row < rows.length; row++) {
      const field = fields[row]![column];
      if (field !== undefined) rows[row]![name] = read(field);
    }
  });

  rows.forEach((row, index) => table._cacheMap.set(fields[index]![0]!, row));
  table._array = rows;
  return table;
}
