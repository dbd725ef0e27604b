import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Id of an item, and its amount. */
export type Amount = readonly [item: string, amount: number];

export interface FloorRow {
  /** Mode and floor, such as "3_12". */
  id: string;
  mapId: string;
  /** Monsters on the floor, then their scales and stats in the same order. */
  monsterArr: readonly string[];
  monsterScale: readonly (number | string)[];
  monsterAttr: readonly (readonly number[])[];
  /** Reward for clearing the floor for the first time. */
  awards: readonly Amount[];
  /** Earnings of the chest per minute once the floor is cleared. */
  speed: readonly Amount[];
}

/** Amounts are texts in the table, since its lists can't mix texts and numbers. */
type RawAmounts = readonly (readonly [item: string, amount: string])[];
export interface RawFloorRow extends Omit<FloorRow, 'awards' | 'speed'> {
  awards: RawAmounts;
  speed: RawAmounts;
}
const floorTable = table<RawFloorRow>(DataFileName.HuanjingPassRewardData);

const parseAmounts = (list: RawAmounts): Amount[] => list.map(([item, amount]) => [item, Number(amount)]);

export function floorOf(type: number, floor: number): Readonly<FloorRow> | undefined {
  const row = floorTable.get(`${type}_${floor}`);
  return row && { ...row, awards: parseAmounts(row.awards), speed: parseAmounts(row.speed) };
}
