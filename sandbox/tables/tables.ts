import type { DataFileName } from '../../src/core/tables/data-file-name.ts';

type Value = string | number;
type Pair = readonly Value[];
type Field = Value | null | undefined | readonly (Value | Pair | readonly Pair[])[];
type Row<Columns> = { readonly [Column in keyof Columns]: Columns[Column] & Field };

/** Rows of all tables that features have filled so far. */
export const tables = new Map<DataFileName, readonly object[]>();

/**
 * Adds rows to a table. Each row has the columns that the client reads; the first one is its key. Several features can
 * fill one table.
 */
export function addRows<Columns>(name: DataFileName, rows: readonly Row<Columns>[]): void {
  tables.set(name, [...(tables.get(name) ?? []), ...rows]);
}

/** Joins columns that are written in several parts: the last value of each counts. */
export const mergeColumns = <Columns extends object>(parts: readonly Columns[]): Columns => Object.assign({}, ...parts);

/** Returns the file of a table. A table that no feature has filled has no rows. */
export const writeTable = (name: DataFileName): string => toText((tables.get(name) ?? []) as Record<string, Field>[]);

export function toText(rows: readonly Readonly<Record<string, Field>>[]): string {
  const columns = rows.length ? [...new Set(rows.flatMap(Object.keys))] : ['id'];
  const types = columns.map((column) => typeOf(rows.map((row) => row[column])));
  const fields = rows.map((row) => columns.map((column) => writeField(row[column])));
  return [columns, types, ...fields].map((line) => `${line.join('`')}\r\n`).join('');
}

const SEPARATORS = ['', '', ';,', '|;,'];

/** Returns the word for a column's type. */
function typeOf(column: readonly Field[]): string {
  let isNumber = false;
  const depthOf = (field: Field | Pair | readonly Pair[]): number => {
    isNumber ||= typeof field === 'number';
    if (!Array.isArray(field)) return 0;
    let deepest = 0;
    for (const part of field) deepest = Math.max(deepest, depthOf(part));
    return deepest + 1;
  };
  let depth = 0;
  for (const field of column) depth = Math.max(depth, depthOf(field));
  if (!depth) return isNumber ? 'number' : 'string';
  return (isNumber ? 'numbers' : 'array') + SEPARATORS[depth];
}

function writeField(field: Field): string {
  if (typeof field === 'string') return field.includes('\n') ? field.replaceAll('\n', '\\n') : field;
  if (!Array.isArray(field)) return `${field ?? ''}`;
  if (field.some((part) => Array.isArray(part) && part.some(Array.isArray))) return field.map(writeField).join('|');
  return field.map((part) => (Array.isArray(part) ? part.join(',') : part)).join(';');
}
