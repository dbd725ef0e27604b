import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';

/** Ability that all characters of a race have. */
export interface RaceSkillRow {
  /** Id of the skill with its level. */
  id: string;
  race: number;
  name: string;
  iconId: string;
  /** Four facts, of a word or two each. */
  txt: readonly string[];
  passiveDesc: string;
  /** Ids of the attributes that the ability gives. */
  magics: readonly string[];
  magicsPars: readonly number[];
}

export const raceSkillTable = table<RaceSkillRow>(DataFileName.RaceSkillData);
