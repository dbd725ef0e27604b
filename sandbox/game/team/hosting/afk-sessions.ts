/*
 * Starts, advances and ends AFK sessions, keeping one per role in a shared map. A start runs
 * through its refusals before it changes anything, then creates the session and flags the role's
 * extension. The world update advances each session and ends those that report they are over. Both
 * ways of ending go through stopAfk, which keeps map and flag in step.
 */
import { guard } from '../../../../src/engine/report.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { functions } from '../../../tables/unlocking.ts';
import type { Role } from '../../characters/role.ts';
import { isSearching } from '../../dungeon/rooms/matching.ts';
import { roomOf } from '../../dungeon/rooms/rooms.ts';
import { isWaiting } from '../../pvp/valley/queue.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { setRiding as ride } from '../../world/travel/riding.ts';
import { worldUpdates } from '../../world/world.ts';
import { AfkSession } from './afk-session.ts';
import { hasAfkItems } from './finds.ts';
import { huntableNear } from './hunter.ts';

const TOO_EARLY = addReason(11580, "AFK isn't unlocked yet.");
const LADEN = addReason(11581, 'Claim AFK Bag Items First');
const FALLEN = addReason(11582, 'Revive your character first.');
const NO_PREY = addReason(11583, 'No attackable targets nearby - cannot AFK!');
const EXPECTED = addReason(11586, 'Leave your team first.');
const CALLED = addReason(11587, 'You are in the queue for Zeriva Valley. Cancel it first.');

/**
 * Read once at load, so the table must contain this entry with at least one parameter. A character
 * exactly at this level may start.
 */
const MIN_LEVEL = functions.find(({ id }) => id === 'so_tuoguan')!.openPars[0]!;
/** Characters who are AFK now. */
export const afkSessions = new Map<Role, AfkSession>();

export function startAfk(role: Role, now: number): void {
  const visitor = playedCharacters.get(role);
  if (role.record.lv < MIN_LEVEL) refuse(TOO_EARLY);
  if (hasAfkItems(role)) refuse(LADEN);
  // Nobody could confirm for an AFK character that the character is ready for a dungeon.
  if (roomOf(role) || isSearching(role)) refuse(EXPECTED);
  if (isWaiting(role)) refuse(CALLED);
  // The refusal also covers a missing visitor, so the lines below can use it without a check.
  if (!visitor?.syncWithPlayer(now) || visitor.region.keeper) refuse(NO_PREY);
  if (visitor.isDead) refuse(FALLEN);
  // Monsters that were just killed also count, as they respawn.
  if (!huntableNear(visitor.cellAt(now), visitor.region, now).length) refuse(NO_PREY);
  ride(visitor, false);
  const hosting = new AfkSession(role, visitor, now);
  afkSessions.set(role, hosting);
  // Copying the old extension first keeps its other fields, such as the chosen bosses.
  role.extension = { ...role.extension, tuoguanStatus: 1 };
}

export function stopAfk(role: Role, now: number): void {
  const hosting = afkSessions.get(role);
  // Without a session this deletes nothing, and only the status is reset.
  afkSessions.delete(role);
  role.extension = { ...role.extension, tuoguanStatus: 0 };
  hosting?.endHunting(now);
}

worldUpdates.add('hosting', (now) => {
  // stopAfk may delete the current entry during this loop, as a Map iterator allows that.
  for (const [role, hosting] of afkSessions)
    guard(`hosting ${role.id}`, () => {
      hosting.update(now);
      if (!hosting.isOver) return;
      stopAfk(role, now);
      role.player?.push(MsgId.S2C_402, { it: 1 });
    });
});
