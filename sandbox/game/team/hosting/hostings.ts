/*
 * Starts and ends the time in which a role is left to himself, with one entry in a shared map for
 * as long as it lasts. A start runs through a chain of refusals first and only then dismounts the
 * visitor, creates the hosting and marks the role. From then on a clock lets each hosting live
 * step by step and stops those that are over. Map entry and status in the role's extension change
 * together, so neither should be set alone.
 */
import { guard } from '../../../../src/engine/report.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { functions } from '../../../tables/unlocking.ts';
import type { Role } from '../../characters/role.ts';
import { isSearching } from '../../dungeon/rooms/matching.ts';
import { roomOf } from '../../dungeon/rooms/rooms.ts';
import { isWaiting } from '../../pvp/valley/muster.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { setRiding as ride } from '../../world/travel/riding.ts';
import { visitors } from '../../world/visitors.ts';
import { clocks } from '../../world/world.ts';
import { isLaden } from './finds.ts';
import { Hosting } from './hosting.ts';
import { preyRound } from './hunter.ts';

const TOO_EARLY = addReason(11580, "AFK isn't unlocked yet.");
const LADEN = addReason(11581, 'Claim AFK Bag Items First');
const FALLEN = addReason(11582, 'Revive your character first.');
const NO_PREY = addReason(11583, 'No attackable targets nearby - cannot AFK!');
const EXPECTED = addReason(11586, 'Leave your team first.');
const CALLED = addReason(11587, 'You are in the queue for Zeriva Valley. Cancel it first.');

const OPENS = functions.find(({ id }) => id === 'so_tuoguan')!.openPars[0]!;
/** All who are left to themselves now. */
export const hostings = new Map<Role, Hosting>();

export function start(role: Role, now: number): void {
  const visitor = visitors.get(role);
  if (role.record.lv < OPENS) refuse(TOO_EARLY);
  if (isLaden(role)) refuse(LADEN);
  // Nobody could say for him that he is ready.
  if (roomOf(role) || isSearching(role)) refuse(EXPECTED);
  if (isWaiting(role)) refuse(CALLED);
  // Also rules out a missing visitor, on which the lines below rely. A region with a keeper gets
  // the same reason as one without prey.
  if (!visitor?.attend(now) || visitor.region.keeper) refuse(NO_PREY);
  if (visitor.isDead) refuse(FALLEN);
  // Whom he has just felled gets up again.
  if (!preyRound(visitor.cellAt(now), visitor.region, now).length) refuse(NO_PREY);
  ride(visitor, false);
  const hosting = new Hosting(role, visitor, now);
  hostings.set(role, hosting);
  role.extension = { ...role.extension, tuoguanStatus: 1 };
}

/**
 * Works without an entry too: the status is still cleared. The client isn't told here, so the
 * clock below pushes that itself.
 */
export function stop(role: Role, now: number): void {
  const hosting = hostings.get(role);
  hostings.delete(role);
  role.extension = { ...role.extension, tuoguanStatus: 0 };
  hosting?.rest(now);
}

clocks.add('hosting', (now) => {
  for (const [role, hosting] of hostings)
    guard(`hosting ${role.id}`, () => {
      // Runs before the check, so that a hosting that ends in this step is also stopped in it.
      hosting.live(now);
      if (!hosting.isOver) return;
      stop(role, now);
      role.player?.push(MsgId.S2C_402, { it: 1 });
    });
});
