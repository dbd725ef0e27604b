/** Skill set that the game recommends, or one that the player arranges himself. */
export interface SkillOrderRow {
  id: number;
  /** Class for which the set is meant; 0: all. */
  vocation: number;
  /** One of `SkillOrderType`. */
  typeValue: number;
  /** 1: new characters start with this set. */
  isDefault: number;
  skillOrderTxt: string;
  /** Talent page that belongs to the set; 0: none. */
  skillGift: number;
  /** Skill ids, by the index of their slots. */
  skillIds: readonly number[];
  /** Character level from which the player has this set. */
  unclock: number;
}
