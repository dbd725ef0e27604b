import type { DataFileName } from './data-file-name';
import { getAllData, getData } from './lookups';

/** A design table, with the columns that a feature reads. */
export interface Table<Row> {
  get(key: string | number): Readonly<Row> | undefined;
  /** All rows in the order of the file. Empty until the table is loaded. */
  all(): readonly Readonly<Row>[];
}

/**
 * Declares a table with the columns that a feature reads: `export const npcTable = table<NpcRow>(DataFileName.Npc)`.
 */
export const table = <Row extends object>(name: DataFileName): Table<Row> => ({
  get: (key) => getData(name, String(key)) as Readonly<Row> | undefined,
  all: () => (getAllData(name) ?? []) as readonly Readonly<Row>[],
});
