import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { PingfenType } from '../services';

/** One way to grow stronger. */
export interface GuideRow {
  id: string;
  /** It is left out while this function is closed; empty: never. */
  system: string;
  /** Its picture in `images/StrongerGuid/`. */
  icon: string;
  /** A title, and behind a line break what it is good for. */
  wenben: string;
  /**
   * What is counted for it: "checkBagNumber" the item `typeValue`, "checkBagItemType" the gear in the bag,
   * "checkSpareSkills" the skills that he doesn't use. "checkMainTask" names his next quest, "checkAlone" tells
   * whoever is alone in a dungeon that he needn't be, "checkTeams" only if strangers would take him along.
   */
  type: string;
  typeValue: string;
  /** The item whose picture stands beside the count. Without one nothing is counted. */
  remainItem: string;
  /** The score that it raises. */
  pingfenType: '' | keyof typeof PingfenType;
  /** Where it leads: "switch" to a tab and its page, "goto" the hunting ground, or any command. */
  tiaozhuan: readonly string[];
  /** The same for the Clans, where they have a place of their own. */
  tiaozhuan1: readonly string[];
}

/** Who teaches characters from a level on. */
export interface TeacherRow {
  needLv: number;
  npcId: string;
  /** Among the Clans. */
  npcId1: string;
}

export const guideTable = table<GuideRow>(DataFileName.ZhanDouZhiYinData);
/** For whoever has fallen: these only open screens. */
export const fallenTable = table<GuideRow>(DataFileName.ZhanDouZhiYinData1);
/** The lowest level first. */
export const teacherTable = table<TeacherRow>(DataFileName.ZhanDouZhiYinData2);
