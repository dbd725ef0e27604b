import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import type { PingfenType } from '../services';

/** One way to get stronger, such as better gear. */
export interface GuideRow {
  id: string;
  /** Id of the feature that has to be unlocked for the row to appear. Empty: none. */
  system: string;
  /** Name of the picture in `images/StrongerGuid/`. */
  icon: string;
  /** Title, a line break, and the benefit of this way to get stronger. */
  wenben: string;
  /**
   * Count that the row shows, or condition for the row to appear. "checkBagNumber" counts the item `typeValue`,
   * "checkBagItemType" the gear in the bag, "checkSpareSkills" the skills that the character doesn't use.
   * "checkMainTask" names the next main quest. "checkAlone" appears for players who are alone in a dungeon,
   * "checkTeams" only if strangers would take them along.
   */
  type: string;
  typeValue: string;
  /** Item whose picture stands beside the count. Empty: nothing is counted. */
  remainItem: string;
  /** Score of the character that this way to get stronger raises. */
  pingfenType: '' | keyof typeof PingfenType;
  /** Command of the button: "switch" to a tab and its page, "goto" the hunting ground, or any other command. */
  tiaozhuan: readonly string[];
  /** Command for characters of the Clans, if it differs. Empty: the same. */
  tiaozhuan1: readonly string[];
}

/** NPC who teaches characters from a certain level on. */
export interface TeacherRow {
  needLv: number;
  npcId: string;
  /** Teacher of the Clans. */
  npcId1: string;
}

export const guideTable = table<GuideRow>(DataFileName.ZhanDouZhiYinData);
/** Ways to get stronger that are shown after a defeat. They only open dialogs. */
export const defeatTable = table<GuideRow>(DataFileName.ZhanDouZhiYinData1);
/** Teachers, beginning with the lowest level. */
export const teacherTable = table<TeacherRow>(DataFileName.ZhanDouZhiYinData2);
