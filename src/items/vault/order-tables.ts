import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { GearRow } from '../model/rows';

export const ITEM_ORDER = 1;
export const GEAR_ORDER = 2;

export interface OrderRow {
  id: string;
  name: string;
  explain: string;
  /** The faction: 1 to 3. */
  classify: number;
  quality: number;
  /** Items and their numbers. */
  award: readonly (readonly string[])[];
  bindGoldConsume: number;
  /** What is shown of it among the things that are dear today. */
  icon: string;
  type: number;
  /** An item; or levels from and to, qualities, main types with "0" for any, and how many pieces. */
  param: readonly (readonly string[])[];
}

export const orderTable = table<OrderRow>(DataFileName.HuozhanData);

/** Whether such a piece is what an order for gear asks for. */
export function isWanted(
  { param: [[low = '', high = ''] = [], qualities = [], types = []] }: Readonly<OrderRow>,
  { itemLv, quality, mainType }: Readonly<Pick<GearRow, 'itemLv' | 'quality' | 'mainType'>>,
): boolean {
  const isOfType = types[0] === '0' || types.includes(`${mainType}`);
  return isOfType && itemLv >= Number(low) && itemLv <= Number(high) && qualities.includes(`${quality}`);
}
