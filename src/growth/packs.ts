import { DataFileName } from '../core/tables/data-file-name';
import { table } from '../core/tables/table';

/** What is sold for real money. */
export interface GiftRow {
  id: string;
  /** What is in it. */
  itemId: readonly (readonly [id: string, count: string])[];
  price: string;
  /** Under which the store knows it. */
  goodId: string;
}
export const giftTable = table<GiftRow>(DataFileName.GiftData);

/** A purchase, and what is bought with it. */
export interface RechargeRow {
  id: string;
  goodId: string;
}
export const rechargeTable = table<RechargeRow>(DataFileName.RechargeData);

/** What somebody has just bought. */
export function giftRewardOf(rechargeId: string): { tempId: string; count: number }[] {
  const goodId = rechargeTable.get(rechargeId)?.goodId;
  const row = goodId ? giftTable.all().findLast((one) => one.goodId === goodId) : undefined;
  return row?.itemId.map(([tempId, count]) => ({ tempId, count: Number(count) })) ?? [];
}

/** What is bought once and stays. */
export interface PrivilegeRow {
  id: string;
  name: string;
  /** Diamonds that come with it. */
  gold: number;
}
export const privilegeTable = table<PrivilegeRow>(DataFileName.zunXiangData);
