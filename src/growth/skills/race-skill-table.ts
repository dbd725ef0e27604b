import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** What a people is born with. */
export interface RaceSkillRow {
  /** That of its skill, with the level. */
  id: string;
  race: number;
  name: string;
  iconId: string;
  /** Four facts in a word or two each. */
  txt: readonly string[];
  passiveDesc: string;
  /** Attributes that it adds. */
  magics: readonly string[];
  magicsPars: readonly number[];
}

export const raceSkillTable = table<RaceSkillRow>(DataFileName.RaceSkillData);
