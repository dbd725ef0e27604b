import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { GuildBossRow } from '../../../hud/target/guild-boss';

/** Guild boss. The `id` is that of the map on which he stands. */
export interface BossRow extends GuildBossRow {
  id: string;
  name: string;
  /** Picture of the boss's head, and his model for the stage. */
  url: string;
  model: string;
  /** Guild level from which the boss can be unlocked. */
  level: number;
  /** Damage that defeats the boss, of all members together. */
  needDamage: number;
  /** Number of members who can find a chest of their own. */
  maxChest: number;
  /** Price for unlocking the boss: in guild funds, or in diamonds. */
  cost1: number;
  cost2: number;
  /** Donations of this week that a member needs to open his chest, and the contents of the chest. */
  awardsCondition: number;
  awards: readonly (readonly [item: string, count: string])[];
}
export const bossTable = table<BossRow>(DataFileName.GuildBossData);

/** Event of a guild. The first row stands for the guild's bosses. */
export interface GuildEventRow {
  id: string;
  /** Guild level that unlocks the event. */
  lv: number;
}
export const guildEventTable = table<GuildEventRow>(DataFileName.FamilyActiveCfg);

/** Tier of a guild in the duel. */
export interface DuelRankRow {
  id: number;
  rankName: string;
  /** Number of the tier's picture. */
  guildRank: number;
}
export const duelRankTable = table<DuelRankRow>(DataFileName.GongHuiZhanData);
