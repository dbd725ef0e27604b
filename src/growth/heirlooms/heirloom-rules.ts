import type { UpgradeStepRow } from '../steps';

/** Type under which messages about looks contain heirlooms. */
export const HEIRLOOM_TYPE = 3;

/** First and last level at which heirlooms give more experience. */
export const XP_BONUS_LEVEL_RANGE = [10, 59] as const;

export interface HeirloomRow {
  id: string;
  name: string;
  /** Quality of the heirloom, from 1 on. */
  quality: number;
  iconId: string;
  /** Item that unlocks the heirloom. */
  itemId: string;
  /** Additional experience for kills, in percent. */
  exp: number;
}

/** Attributes of an heirloom at a level, and the price of that level. The first level comes with the heirloom. */
export interface HeirloomStepRow extends UpgradeStepRow {
  /** Id of the heirloom, "_" and the level. */
  key: string;
  power: number;
}

export const heirloomStepKey = (id: string, lv: number): string => `${id}_${lv}`;

/** Additional experience in percent for a character of that level who has these heirlooms. */
export const xpBonusPercent = (owned: readonly Pick<HeirloomRow, 'exp'>[], level: number): number =>
  level < XP_BONUS_LEVEL_RANGE[0] || level > XP_BONUS_LEVEL_RANGE[1] ? 0 : owned.reduce((sum, { exp }) => sum + exp, 0);
