import type { DataFileName } from '../data-file-name';
import { table } from '../table';

/** Ids and levels stand in some tables as numbers and in others as texts. */
export type Value = string | number;

// biome-ignore lint/suspicious/noDoubleEquals: here 3 and "3" are the same
const equals = (a: unknown, b: Value): boolean => a == b;

/** The rows whose column has this value, in the order of the file. */
export const where = <Row extends object>(name: DataFileName, column: keyof Row, value: Value): Row[] =>
  table<Row>(name)
    .all()
    .filter((row) => equals(row[column], value));

export const firstWhere = <Row extends object>(name: DataFileName, column: keyof Row, value: Value): Row | undefined =>
  table<Row>(name)
    .all()
    .find((row) => equals(row[column], value));

/** A new list, ascending; "gift2" comes before "gift10". Equal ones keep their order. */
export const sortBy = <Row>(rows: readonly Row[], column: keyof Row, isAscending = true): Row[] =>
  [...rows].sort((a, b) => (isAscending ? compare(a[column], b[column]) : compare(b[column], a[column])));

export const compare = (a: unknown, b: unknown): number =>
  Number(a) - Number(b) || String(a).localeCompare(String(b), 'en', { numeric: true });
