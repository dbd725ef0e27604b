import { GlobalData } from '../../core/record/global-data';

/** What a character below that level lacks, in a few words. */
export const lackOfLevel = (level: number): string => (level > GlobalData.playerData.level ? `Needs Lv ${level}` : '');
