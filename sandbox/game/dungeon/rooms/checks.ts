/*
 * Decides whether a player may form, join or lead a team. The checks throw a refusal at the first
 * rule that is broken, so their order decides which message the player sees, and a normal return
 * means that all rules hold. Nothing is changed here: callers have to create the team or add the
 * member themselves, using the terms that `checkTerms` returns instead of the player's wish.
 */
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { SOLO } from '../party.ts';
import { checkFloor } from '../realm/floors.ts';
import { checkEntry } from '../runs/entry.ts';
import { victoriesOf } from '../runs/victories.ts';
import { checkPlace } from './check-place.ts';
import { isRaid, isRealm, Joining, type RoomTerms } from './kinds.ts';
import { isSearching } from './matching.ts';
import { isElsewhere, type Member, type Room } from './room.ts';
import { roomOf, rooms } from './rooms.ts';

const IN_ROOM = addReason(11161, 'You are in a team already.');
const IN_RUN = addReason(11162, 'You are still in another place. Leave it first.');
const SEARCHING = addReason(11163, 'Cannot Form team while matchmaking');
const TOO_FEW_CLEARS = addReason(11164, '(Unlocked after 5 dungeon clears)');
const NO_PASSWORD = addReason(11165, 'Enter 4-digit password');
const GONE = addReason(11166, 'That team is gone.');
const NO_ROOM = addReason(11167, 'You are in no team.');
const NOT_LEADER = addReason(11168, 'Only the leader can do that.');
const ALONE = addReason(11171, 'They go alone, with their partners.');
const NOT_ALONE = addReason(11431, 'Nobody goes into a raid alone.');
const TOO_WEAK = addReason(11172, 'Your power is too low for this team.');
const WRONG_PASSWORD = addReason(11173, 'That is not the password.');

/** Times that a player must have cleared a dungeon to lead a team there. */
const CLEARS_TO_LEAD = 5;

export const findRoom = (id: string): Room => rooms().find((room) => room.id === id) ?? refuse(GONE);

export const currentRoom = (role: Role): Room => roomOf(role) ?? refuse(NO_ROOM);

/** Returns the team that a player leads, or throws a refusal. */
export function roomLedBy(role: Role): Room {
  const room = currentRoom(role);
  return room.leader === role ? room : refuse(NOT_LEADER);
}

/** Throws a refusal if the player is in a team or in a dungeon. */
export function checkFree(role: Role): void {
  if (roomOf(role)) refuse(IN_ROOM);
  if (isElsewhere(role)) refuse(IN_RUN);
}

/** Checks the terms that a player wants for a new team, and returns those that apply. */
export function checkTerms(role: Role, wish: RoomTerms): RoomTerms {
  checkFree(role);
  if (isSearching(role)) refuse(SEARCHING);
  // Also covers any allocation type above `SOLO`, while the solo rules further down apply to
  // `SOLO` alone.
  if (isRaid(wish.mapId) && wish.allocationType >= SOLO) refuse(NOT_ALONE);
  checkEntry(role, wish);
  // The presence of `ceng` is enough, so a floor that is named for a dungeon outside the realm is
  // checked as well.
  if (isRealm(wish.mapId) || 'ceng' in wish) checkFloor(role, wish);
  // A dungeon that was never cleared counts as 0. Four clears are refused, five are enough.
  if (wish.teamMode && (victoriesOf(role).get(wish.mapId) ?? 0) < CLEARS_TO_LEAD) refuse(TOO_FEW_CLEARS);
  // Nobody can join a solo team, so its join mode is forced to open. A solo wish with password
  // mode but no password therefore passes, and any password in it is dropped.
  const join = wish.allocationType === SOLO ? Joining.OPEN : wish.join;
  if (join !== Joining.PASSWORD) return { ...wish, join, pwd: '' };
  return wish.pwd ? wish : refuse(NO_PASSWORD);
}

export function checkJoining({ role, isSupport }: Member, room: Room, pwd: string): void {
  checkFree(role);
  // Refuses a full team, and also one that is in its ready check.
  checkPlace(room, { isSupport });
  const { terms } = room;
  if (terms.allocationType === SOLO) refuse(ALONE);
  checkEntry(role, { ...terms, isSupport });
  if (!room.hasEnoughPower(role)) refuse(TOO_WEAK);
  // Comes last, so a player hears about a wrong password only if nothing else stands in the way.
  if (terms.join === Joining.PASSWORD && pwd !== terms.pwd) refuse(WRONG_PASSWORD);
}
