import { DataFileName } from '../../core/tables/data-file-name';
import type { RaceRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';

/** Race, with the title and the description of its trait. */
export interface RaceTraitRow extends RaceRow {
  raceGiftTitle: string;
  raceGift: string;
}

/** Description and appearance of a class of a race in the dialog that creates a character. */
export interface RoleLookRow {
  /** Number of the race and number of the class: "12" is race 1, class 2. */
  id: string;
  jobDesc: string;
  /** Words that describe the class, and their colours. */
  type: readonly (readonly [text: string, color: string])[];
  /** Names of two pictures in `images/bg/`: the home of the race, and the sign of the class. */
  imgbg: string;
  imgJobType: string;
  /** Key of the skin, and the weapons that the character holds: main hand first. */
  pifuId: string;
  wuqiId: readonly string[];
}

/** Conditions for one more character slot. */
export interface RoleSlotRow {
  /** Number of characters that the account can have with this slot. */
  id: string;
  /** Number of characters that the account needs, and their minimum level. */
  needcount: number | null;
  needlv: number | null;
}

export const raceTable = table<RaceTraitRow>(DataFileName.CreatePlayerData);
export const roleSlots = table<RoleSlotRow>(DataFileName.CreateRoleData);
const roleLooks = table<RoleLookRow>(DataFileName.CreateRoleConfigData);

export const roleLook = (race: number, vocation: number): Readonly<RoleLookRow> | undefined =>
  roleLooks.get(`${race}${vocation}`);
