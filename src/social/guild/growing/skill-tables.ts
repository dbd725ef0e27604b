/** A level of something that a guild teaches its members. At level 0 nobody has learned it yet. */
export interface GuildSkillRow {
  /** Its id and the level. */
  key: string;
  id: string;
  lv: number;
  name: string;
  icon: string;
  /** Of its medallion. */
  colour: string;
  /** Of the guild, from which on it can be learned. */
  guildLv: number;
  /** Of the step to this level, in contribution. */
  cost: number;
  /** What it gives, all in all. Some values are different for each vocation. */
  magics: readonly string[];
  magicsPars: readonly string[];
}
