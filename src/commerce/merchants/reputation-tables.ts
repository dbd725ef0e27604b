import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { ShopRow } from '../shops/shop-table';

/** An article for those who have a good name. Limits as in the store, but none by the week. */
export interface ReputationArticleRow
  extends Omit<ShopRow, 'discount' | 'isShow' | 'updateLun' | 'WeekLimitMaxCount' | 'type'> {
  /** The reputation, by the number of its attribute. */
  type: number;
  defaultCount: number;
  /** The level of it that he needs. */
  sheangwangType: number;
  /** The vocations that see it; "0" alone: all. */
  showClasss: readonly string[];
}

/** How more of a reputation is earned, for each of the factions. */
export interface GuideRow {
  /** The reputation. */
  id: number;
  /** What the quest brings, and how much of it. */
  reward: readonly [itemId: string, count: string];
  taksDec: string;
  taksDec2: string;
  /** Who gives it, and keeps the shop. */
  npcI: string;
  npcI2: string;
}

export const reputationArticleTable = table<ReputationArticleRow>(DataFileName.ShengWangShopData);
export const guideTable = table<GuideRow>(DataFileName.ShengWangGuideData);
