import { GlobalData } from '../../core/record/global-data';

/** Text about the level that the character still needs; "" if the level is high enough. */
export const missingLevelText = (level: number): string =>
  level > GlobalData.playerData.level ? `Needs Lv ${level}` : '';
