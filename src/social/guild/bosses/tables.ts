import { DataFileName } from '../../../core/tables/data-file-name';
import { table } from '../../../core/tables/table';
import type { GuildBossRow } from '../../../hud/target/guild-boss';

/** A boss of the guilds, by the map where he stands. */
export interface QuarryRow extends GuildBossRow {
  id: string;
  name: string;
  /** His head, and the model that stands on the stage. */
  url: string;
  model: string;
  /** The guild's, from which on he can be unlocked. */
  level: number;
  /** What all members together have to do to him. */
  needDamage: number;
  /** So many of them find a chest of their own. */
  maxChest: number;
  /** To unlock him: of the guild's funds, or in diamonds. */
  cost1: number;
  cost2: number;
  /** So often somebody must have donated this week to open his chest, and what is in it. */
  awardsCondition: number;
  awards: readonly (readonly [item: string, count: string])[];
}
export const quarryTable = table<QuarryRow>(DataFileName.GuildBossData);

/** What a guild does together. The first row is about its bosses. */
export interface GuildEventRow {
  id: string;
  /** The guild's, from which on it is there. */
  lv: number;
}
export const guildEventTable = table<GuildEventRow>(DataFileName.FamilyActiveCfg);

/** How far a guild has come in duels. */
export interface DuelRankRow {
  id: number;
  rankName: string;
  /** The number of its emblem. */
  guildRank: number;
}
export const duelRankTable = table<DuelRankRow>(DataFileName.GongHuiZhanData);
