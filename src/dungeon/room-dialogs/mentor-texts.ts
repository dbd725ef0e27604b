import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { LanguageConst } from '../../core/texts/language-const';
import type { Room } from '../rooms/room-kinds';
import { dungeonServices } from '../services';
import type { TeamMember } from '../team-member';

/** What the game explains about mentors, in this order. */
const texts = table<{ id: string; value: readonly string[] }>(DataFileName.DaoShiData);
const places = { mentor: 3, trainee: 4 } as const;

export const tipOf = (post: NonNullable<TeamMember['post']>): string => texts.all()[places[post]]?.value[0] ?? '';

const TRAINEE = 2;
/** From here on nobody earns anything by it. */
const GROWN_UP = 60;

/** What a mentor should know before he sets out: this run brings him nothing. */
export function warningFor({ daoshi, ceng }: Room): string {
  const mentor = daoshi.find(({ post }) => post !== TRAINEE);
  if (ceng || mentor?.playerId !== GlobalData.selfId) return '';
  const { now, most } = dungeonServices.mentorPoints();
  if (now >= most) return LanguageConst.daoshi6;
  return GlobalData.playerData.level >= GROWN_UP ? LanguageConst.daoshi5 : '';
}
