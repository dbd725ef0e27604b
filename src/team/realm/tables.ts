import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** A thing, and how much of it. */
export type Amount = readonly [item: string, amount: number];

export interface FloorRow {
  /** The mode and the floor: "3_12". */
  id: string;
  mapId: string;
  /** One for each that waits there, with how large it is shown and what it can do. */
  monsterArr: readonly string[];
  monsterScale: readonly (number | string)[];
  monsterAttr: readonly (readonly number[])[];
  /** For whoever clears it first. */
  awards: readonly Amount[];
  /** What the chest earns from then on, a minute. */
  speed: readonly Amount[];
}

/** Lists hold either texts or numbers. */
type Written = readonly (readonly [item: string, amount: string])[];
export interface WrittenFloor extends Omit<FloorRow, 'awards' | 'speed'> {
  awards: Written;
  speed: Written;
}
const floorTable = table<WrittenFloor>(DataFileName.HuanjingPassRewardData);

const read = (list: Written): Amount[] => list.map(([item, amount]) => [item, Number(amount)]);

export function floorOf(type: number, floor: number): Readonly<FloorRow> | undefined {
  const row = floorTable.get(`${type}_${floor}`);
  return row && { ...row, awards: read(row.awards), speed: read(row.speed) };
}
