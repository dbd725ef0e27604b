import { DataFileName } from '../../core/tables/data-file-name';
import type { PeopleRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** What a people is given on its way. */
export interface GiftedPeopleRow extends PeopleRow {
  raceGiftTitle: string;
  raceGift: string;
}

/** How role creation shows a vocation of a people. */
export interface RoleLookRow {
  /** Both numbers in a row: "12" is people 1, vocation 2. */
  id: string;
  jobDesc: string;
  /** Words and their colours. */
  type: readonly (readonly [text: string, color: string])[];
  /** The people's home, and the sign of the vocation: pictures in `images/bg/`. */
  imgbg: string;
  imgJobType: string;
  /** The key of a skin, and the weapons that it holds: main hand first. */
  pifuId: string;
  wuqiId: readonly string[];
}

/** What an account needs before it gets one character more. */
export interface RoleSlotRow {
  /** How many characters it has then. */
  id: string;
  /** So many characters of so high a level. */
  needcount: number | null;
  needlv: number | null;
}

export const peoples = table<GiftedPeopleRow>(DataFileName.CreatePlayerData);
export const roleSlots = table<RoleSlotRow>(DataFileName.CreateRoleData);
const roleLooks = table<RoleLookRow>(DataFileName.CreateRoleConfigData);

export const lookOf = (race: number, vocation: number): Readonly<RoleLookRow> | undefined =>
  roleLooks.get(`${race}${vocation}`);
