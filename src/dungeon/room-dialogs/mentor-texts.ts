import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { LanguageConst } from '../../core/texts/language-const';
import type { Room } from '../rooms/room-kinds';
import { dungeonServices } from '../services';
import type { TeamMember } from '../team-member';

/** Explanations about mentors, in the order of the design table. */
const mentorTextTable = table<{ id: string; value: readonly string[] }>(DataFileName.DaoShiData);
const explanationIndexes = { mentor: 3, trainee: 4 } as const;

export const mentorshipExplanation = (post: NonNullable<TeamMember['post']>): string =>
  mentorTextTable.all()[explanationIndexes[post]]?.value[0] ?? '';

const TRAINEE_POST = 2;
/** Level from which players earn nothing as mentors. */
const MAX_MENTOR_LEVEL = 60;

/** Returns why this run earns the player nothing as a mentor. Empty if it does, or if the player isn't the mentor. */
export function mentorWarningFor({ daoshi, ceng }: Room): string {
  const mentor = daoshi.find(({ post }) => post !== TRAINEE_POST);
  if (ceng || mentor?.playerId !== GlobalData.selfId) return '';
  const { now, most } = dungeonServices.mentorPoints();
  if (now >= most) return LanguageConst.daoshi6;
  return GlobalData.playerData.level >= MAX_MENTOR_LEVEL ? LanguageConst.daoshi5 : '';
}
