import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What a guild is at a level. */
export interface GuildLevelRow {
  lv: number;
  /** Members at most. */
  maxCount: number;
  /** Health that it gives to each of them. */
  hp: number;
  /** How far its skills can be raised. */
  skillLv: number;
  /** Of its funds, for the next level; 0: it is the last one. */
  cost: number;
}
export const guildLevelTable = table<GuildLevelRow>(DataFileName.FamilyUpLv);

/** Cells of its bank, by its level. */
export interface GuildBankRow {
  lv: number;
  points: number;
}
export const guildBankTable = table<GuildBankRow>(DataFileName.GuildData);

/** The first row is a donation of gold, the second one of diamonds. */
export interface DonationRow {
  id: number;
  /** What it costs. */
  count: number;
  contribute: number;
  /** For the guild's funds. */
  money: number;
  /** How often a day. */
  everyCount: number;
}
export const donationTable = table<DonationRow>(DataFileName.Familydonateitem);

/** By job: the numbers of the messages with which somebody may change something. */
export interface PurviewRow {
  job: number;
  list: readonly string[];
}
export const purviewTable = table<PurviewRow>(DataFileName.GuildPurviewData);

export interface GuildConstRow {
  id: string;
  value: string;
}
export const guildConstTable = table<GuildConstRow>(DataFileName.GuildConstData);

/** Letters of a notice at most. */
export const NOTICE_LENGTH = 300;
