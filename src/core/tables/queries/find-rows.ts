import type { DataFileName } from '../data-file-name';
import { table } from '../table';

/** An id or a level. Some tables store these as numbers, others as texts. */
export type IdValue = string | number;

// biome-ignore lint/suspicious/noDoubleEquals: here 3 and "3" are the same
const isSameValue = (a: unknown, b: IdValue): boolean => a == b;

/** Rows with this value in a column, in the order of the file. */
export const findRows = <Row extends object>(name: DataFileName, column: keyof Row, value: IdValue): Row[] =>
  table<Row>(name)
    .all()
    .filter((row) => isSameValue(row[column], value));

export const findFirstRow = <Row extends object>(
  name: DataFileName,
  column: keyof Row,
  value: IdValue,
): Row | undefined =>
  table<Row>(name)
    .all()
    .find((row) => isSameValue(row[column], value));

/** Returns a sorted copy of the rows. "gift2" comes before "gift10", and equal rows keep their order. */
export const sortRows = <Row>(rows: readonly Row[], column: keyof Row, isAscending = true): Row[] =>
  [...rows].sort((a, b) => (isAscending ? compareValues(a[column], b[column]) : compareValues(b[column], a[column])));

export const compareValues = (a: unknown, b: unknown): number =>
  Number(a) - Number(b) || String(a).localeCompare(String(b), 'en', { numeric: true });
