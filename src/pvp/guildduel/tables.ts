import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { DuelRankRow } from '../../social/guild/bosses/tables';

export type Rewards = readonly (readonly [item: string, count: string])[];

/** Tier of a guild, with the weekly rewards of its members. */
export interface TierRow extends DuelRankRow {
  /** Score from which a guild belongs to the tier. */
  score: number;
  leaderRewards: Rewards;
  viceRewards: Rewards;
  memberRewards: Rewards;
}
export const tierTable = table<TierRow>(DataFileName.GongHuiZhanData);

/** Reward of each member for a duel, by his guild's tier and the result. */
export interface DuelEndRow {
  guildRank: number;
  victory: Rewards;
  draw: Rewards;
  defeat: Rewards;
}
export const duelEndTable = table<DuelEndRow>(DataFileName.GongHuiZhanResultData);

/** Rewards for contributors, by their rank as a percentage of all. The upper bound is excluded. */
export interface BracketRow {
  id: number;
  rewardRange: readonly [lower: number, upper: number];
  rewards: Rewards;
}
export const bracketTable = table<BracketRow>(DataFileName.GuildPKPersonRankData);

/** Rewards that the vault can hold. Each special one exists once. */
export interface VaultRow {
  id: number;
  type: typeof VaultKind.COMMON | typeof VaultKind.SPECIAL;
  rewards: Rewards;
}
export const VaultKind = { COMMON: 1, SPECIAL: 2 } as const;
export const vaultTable = table<VaultRow>(DataFileName.GuildPKBaokuData);

/** Job of a team in the duel: commander, vanguard or guardian. The icon is one of the game's picture names. */
export interface DuelJobRow {
  id: number;
  name: string;
  icon: string;
}
export const duelJobTable = table<DuelJobRow>(DataFileName.GuildPKJobData);
