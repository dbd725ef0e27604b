import { FIRST_CHALLENGE_FLOOR, highestFloor } from '../../../../src/dungeon/realm/floors.ts';
import { FLOOR_COUNT, realmRules } from '../../../tables/dungeons/realm.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { RoomTerms } from '../rooms/kinds.ts';
import { progressOf } from './progress.ts';

const LOCKED = addReason(11240, 'Clear more floors elsewhere to unlock this place.');
const TOO_HIGH = addReason(11241, 'You have not come far enough for that floor.');
const NO_CHALLENGE = addReason(11242, '(Cannot unlock below M+8)');

/** Highest floor to which the character may lead a team. */
export const highestFor = (role: Role, mapId: string): number =>
  highestFloor(progressOf(role).floors.get(mapId) ?? 0, FLOOR_COUNT, realmRules);

/** Throws a refusal if the character may not lead a team to this floor. */
export function checkFloor(role: Role, { mapId, ceng = 0, isChallenge }: RoomTerms): void {
  if (!progressOf(role).isOpen(mapId)) refuse(LOCKED);
  if (ceng < 1 || ceng > highestFor(role, mapId)) refuse(TOO_HIGH);
  if (isChallenge && ceng < FIRST_CHALLENGE_FLOOR) refuse(NO_CHALLENGE);
}
