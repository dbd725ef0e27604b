import type { DataFileName } from '../../src/core/tables/data-file-name.ts';

type Value = string | number;
type Pair = readonly Value[];
type Field = Value | null | undefined | readonly (Value | Pair | readonly Pair[])[];
type Row<Columns> = { readonly [Column in keyof Columns]: Columns[Column] & Field };

/** What the features have filled so far. */
export const tables = new Map<DataFileName, readonly object[]>();

/** Each row has the columns that the client reads; the first is its key. Several features may fill one table. */
export function addRows<Columns>(name: DataFileName, rows: readonly Row<Columns>[]): void {
  tables.set(name, [...(tables.get(name) ?? []), ...rows]);
}

/** The file of a table. What nobody has filled yet is a table without rows. */
export const writeTable = (name: DataFileName): string => toText((tables.get(name) ?? []) as Record<string, Field>[]);

export function toText(rows: readonly Readonly<Record<string, Field>>[]): string {
  const columns = rows.length ? [...new Set(rows.flatMap(Object.keys))] : ['id'];
  const types = columns.map((column) => typeOf(rows.map((row) => row[column])));
  const fields = rows.map((row) => columns.map((column) => writeField(row[column])));
  return [columns, types, ...fields].map((line) => `${line.join('`')}\r\n`).join('');
}

/** The word for what a column holds. */
function typeOf(column: readonly Field[]): string {
  const isNumber = column.flat(3).some((value) => typeof value === 'number');
  if (!column.some(Array.isArray)) return isNumber ? 'number' : 'string';
  const isDeep = column.flat().some(Array.isArray);
  const isDeepest = column.flat(2).some(Array.isArray);
  return (isNumber ? 'numbers' : 'array') + (isDeepest ? '|;,' : isDeep ? ';,' : '');
}

function writeField(field: Field): string {
  if (Array.isArray(field) && field.flat().some(Array.isArray)) return field.map(writeField).join('|');
  if (Array.isArray(field)) return field.map((part) => [part].flat().join(',')).join(';');
  return String(field ?? '').replaceAll('\n', '\\n');
}
