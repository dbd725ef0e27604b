import type { DataFileName } from './data-file-name';
import { getAllData, getData } from './lookups';

/** A design table with the columns that its reader uses. */
export interface Table<Row> {
  get(key: string | number): Readonly<Row> | undefined;
  /** In the order of the file; empty while the table isn't there. */
  all(): readonly Readonly<Row>[];
}

/** Each feature names the columns it reads: `export const npcTable = table<NpcRow>(DataFileName.Npc)`. */
export const table = <Row extends object>(name: DataFileName): Table<Row> => ({
  get: (key) => getData(name, String(key)) as Readonly<Row> | undefined,
  all: () => (getAllData(name) ?? []) as readonly Readonly<Row>[],
});
