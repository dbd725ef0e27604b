/** A set of skills that the game offers, or a place for one of the player's own. */
export interface SkillOrderRow {
  id: number;
  /** 0: for all. */
  vocation: number;
  /** `SkillOrderType` */
  typeValue: number;
  /** 1: a new character fights with it. */
  isDefault: number;
  skillOrderTxt: string;
  /** The page of talents that belongs to it; 0: none. */
  skillGift: number;
  /** By the slots in which they lie. */
  skillIds: readonly number[];
  /** From this character level on the player has this set of his own. */
  unclock: number;
}
