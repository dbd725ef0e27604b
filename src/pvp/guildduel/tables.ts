import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { DuelRankRow } from '../../social/guild/bosses/tables';

export type Rewards = readonly (readonly [item: string, count: string])[];

/** How far a guild has come, and what each week brings those who stay there. */
export interface TierRow extends DuelRankRow {
  /** Rank points from which on a guild belongs there. */
  score: number;
  leaderRewards: Rewards;
  viceRewards: Rewards;
  memberRewards: Rewards;
}
export const tierTable = table<TierRow>(DataFileName.GongHuiZhanData);

/** What each member gets for a duel, by his guild's tier and by how it has ended. */
export interface DuelEndRow {
  guildRank: number;
  victory: Rewards;
  draw: Rewards;
  defeat: Rewards;
}
export const duelEndTable = table<DuelEndRow>(DataFileName.GongHuiZhanResultData);

/** What those get who have contributed most: in percent of all, without the upper bound. */
export interface BracketRow {
  id: number;
  rewardRange: readonly [lower: number, upper: number];
  rewards: Rewards;
}
export const bracketTable = table<BracketRow>(DataFileName.GuildPKPersonRankData);

/** What may lie in the vault: a special thing is there once. */
export interface VaultRow {
  id: number;
  type: typeof VaultKind.COMMON | typeof VaultKind.SPECIAL;
  rewards: Rewards;
}
export const VaultKind = { COMMON: 1, SPECIAL: 2 } as const;
export const vaultTable = table<VaultRow>(DataFileName.GuildPKBaokuData);

/** Commander, vanguard, guardian. The icon is one of the game's own names for pictures. */
export interface DuelJobRow {
  id: number;
  name: string;
  icon: string;
}
export const duelJobTable = table<DuelJobRow>(DataFileName.GuildPKJobData);
