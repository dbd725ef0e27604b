import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { ShopRow } from '../shops/shop-table';

/** Article of a reputation shop. Purchase limits work as in the store, but there are no weekly ones. */
export interface ReputationArticleRow
  extends Omit<ShopRow, 'discount' | 'isShow' | 'updateLun' | 'WeekLimitMaxCount' | 'type'> {
  /** Reputation that the article needs, as the number of its attribute. */
  type: number;
  defaultCount: number;
  /** Reputation level that the player needs. */
  sheangwangType: number;
  /** Ids of the classes that can buy the article. Only "0": all classes. */
  showClasss: readonly string[];
}

/** Ways to earn more of a reputation, with texts and NPCs for both factions. */
export interface GuideRow {
  /** Reputation, as the number of its attribute. */
  id: number;
  /** Item that the quest gives, and how many. */
  reward: readonly [itemId: string, count: string];
  taksDec: string;
  taksDec2: string;
  /** NPC who gives the quest and keeps the shop; `npcI2` for the second faction. */
  npcI: string;
  npcI2: string;
}

export const reputationArticleTable = table<ReputationArticleRow>(DataFileName.ShengWangShopData);
export const guideTable = table<GuideRow>(DataFileName.ShengWangGuideData);
