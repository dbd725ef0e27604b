export interface BonfireLevelRow {
  id: string;
  lv: number;
  /** Experience that it takes to leave this level; 0 at the last one. */
  exper: number;
}

/** Basic skills rise with the bonfire, special ones with what is done. */
export const BASIC = 1;
export const SPECIAL = 2;

/** A skill of the bonfire at one of its levels. */
export interface BonfireSkillRow {
  key: string;
  /** The skill. */
  id: string;
  lv: number;
  /** `BASIC` or `SPECIAL` */
  type: number;
  /** Its place in the list. */
  tempId: string;
  name: string;
  icon: string;
  desc: string;
  skillAttrPars: readonly number[];
  /** The attribute that grows with it; empty: it is something else. */
  magic: string;
  /** Quests that make it stronger. */
  otherpar: readonly string[];
}

/** Skills that are more than a number. */
export const EXPERIENCE = '10000';
export const SHIRT = '60000';
export const TWO_LINES = '70000';
export const STRENGTH = '80000';
