import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { GearRow } from '../model/rows';

export const ORDER_TYPE_ITEM = 1;
export const ORDER_TYPE_GEAR = 2;

export interface OrderRow {
  id: string;
  name: string;
  explain: string;
  /** Faction that gives the order, from 1 to 3. */
  classify: number;
  quality: number;
  /** Rewards of the order: item ids and their counts. */
  award: readonly (readonly string[])[];
  bindGoldConsume: number;
  /** Item id for the icon if the order is among those that pay most today. */
  icon: string;
  type: number;
  /**
   * For an item its id. For gear the lowest and highest level, the qualities, the main types ("0" for any), and the
   * number of pieces.
   */
  param: readonly (readonly string[])[];
}

export const orderTable = table<OrderRow>(DataFileName.HuozhanData);

/** Whether an order for gear accepts the piece. */
export function acceptsGear(
  { param: [[low = '', high = ''] = [], qualities = [], types = []] }: Readonly<OrderRow>,
  { itemLv, quality, mainType }: Readonly<Pick<GearRow, 'itemLv' | 'quality' | 'mainType'>>,
): boolean {
  const isOfType = types[0] === '0' || types.includes(`${mainType}`);
  return isOfType && itemLv >= Number(low) && itemLv <= Number(high) && qualities.includes(`${quality}`);
}
