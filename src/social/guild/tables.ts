import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Level of a guild, with its benefits. */
export interface GuildLevelRow {
  lv: number;
  /** Maximum number of members. */
  maxCount: number;
  /** Health bonus for each member. */
  hp: number;
  /** Highest level of the guild's skills. */
  skillLv: number;
  /** Price of the next level in guild funds; 0 at the last level. */
  cost: number;
}
export const guildLevelTable = table<GuildLevelRow>(DataFileName.FamilyUpLv);

/** Number of cells in a guild's bank, by guild level. */
export interface GuildBankRow {
  lv: number;
  points: number;
}
export const guildBankTable = table<GuildBankRow>(DataFileName.GuildData);

/** Donation to a guild. The first row is for gold, the second one for diamonds. */
export interface DonationRow {
  id: number;
  /** Amount of money that the member gives. */
  count: number;
  contribute: number;
  /** Amount that the guild's funds get. */
  money: number;
  /** Number of donations that a member can make each day. */
  everyCount: number;
}
export const donationTable = table<DonationRow>(DataFileName.Familydonateitem);

/** Rights of a guild job, as the numbers of the messages that its members can send. */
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

/** Maximum number of characters in a guild's notice. */
export const NOTICE_LENGTH = 300;
