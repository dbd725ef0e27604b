import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

type RewardItem = readonly [item: string, count: string];

/** Kinds of items that players contribute, by their numbers in messages. Each has its own certificate. */
export const Track = { Jiake: 1, JieJing: 2 } as const;
export type Track = (typeof Track)[keyof typeof Track];

/** Reward for signing in on a day of the event. */
export interface SignInRow {
  id: string;
  award: RewardItem;
}
export const signTable = table<SignInRow>(DataFileName.TbSignData);

/** Reward for a total number of sign-in days. */
export interface SignInTotalRow {
  id: string;
  days: number;
  award: RewardItem;
}
export const signSumTable = table<SignInTotalRow>(DataFileName.TbSignRewardData);

/** Names, texts and numbers of the event. */
export const constTable = table<{ key: string; value: string }>(DataFileName.TbConstData);
export const eventTextOf = (key: string): string => constTable.get(key)?.value ?? '';

/** Level of a certificate. `exp`: total contribution that it needs. */
export interface LevelRow {
  id: string;
  type: number;
  level: number;
  exp: number;
  award: RewardItem;
  /** Only for the last level: its reward comes again whenever this much more was contributed. */
  again: number;
}
export const levelTable = table<LevelRow>(DataFileName.TbJuanxianData);

/** Returns the row of a level. Levels beyond the last row are derived from that row. */
export function levelRow(rows: readonly LevelRow[], level: number): LevelRow | undefined {
  const last = rows.at(-1);
  const more = level - rows.length;
  if (!last || more <= 0) return rows[level - 1];
  return { ...last, id: `${last.id}+${more}`, level, exp: last.exp + more * last.again };
}

/** Range of ranks, with the minimum contribution and the rewards. */
export interface RankRewardRow {
  id: string;
  rank: readonly [from: number, to: number];
  num: number;
  awards: readonly RewardItem[];
}
export const rankRewardTable = table<RankRewardRow>(DataFileName.TbRankData);

/** Pack that is sold for real money or for diamonds. Without a price it is free. */
export interface PackRow {
  id: string;
  name: string;
  items: readonly RewardItem[];
  /** In whole units of the currency. */
  price: string;
  formerPrice: string;
  limit: number;
}
export const PackKind = { MONEY: 1, DIAMONDS: 2 } as const;
export const packTables = {
  [PackKind.MONEY]: table<PackRow>(DataFileName.TbRechargeGiftData),
  [PackKind.DIAMONDS]: table<PackRow>(DataFileName.TbMoneyGiftData),
} as const;

/** Quest that rewards the player with items to contribute. */
export interface QuestRow {
  id: string;
  type: number;
  text: string;
  need: number;
  award: RewardItem;
  /** Command that leads the player to where he can do the quest. */
  cmd: readonly string[];
}
export const questTable = table<QuestRow>(DataFileName.TbTaskData);

/** Minimum contribution for a rank, from the first row that includes it. 0: there is no such row. */
export function minContributionFor(rank: number): number {
  const fits = ({ rank: [from, to] }: RankRewardRow) => (from === -1 ? rank >= -1 : rank >= from && rank <= to);
  return rankRewardTable.all().find(fits)?.num ?? 0;
}
