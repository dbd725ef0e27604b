/** One level of a guild skill. At level 0 the skill isn't learned yet. */
export interface GuildSkillRow {
  /** Key made of the skill's id and the level. */
  key: string;
  id: string;
  lv: number;
  name: string;
  icon: string;
  /** Colour of the medallion. */
  colour: string;
  /** Guild level from which the skill can be learned. */
  guildLv: number;
  /** Price for this level, in guild contribution. */
  cost: number;
  /** Attributes and their total bonuses at this level. Some values differ by class. */
  magics: readonly string[];
  magicsPars: readonly string[];
}
