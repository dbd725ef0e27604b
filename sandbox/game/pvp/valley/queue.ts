/*
 * Players sign up here with up to two of their own characters, and the squads wait in a map until
 * the longest wait reaches ten seconds. Each world update first drops players who went elsewhere
 * or whose hour has closed, and may then split up to ten squads over two sides. Simulated squads
 * fill the free places, and a ReadyCheck takes over. A player leaves the queue before the ready
 * check exists, so nobody is in both.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { skillSetsOf } from '../../dungeon/companions/partners.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import { isSearching } from '../../dungeon/rooms/matching.ts';
import { isElsewhere } from '../../dungeon/rooms/room.ts';
import { roomOf } from '../../dungeon/rooms/rooms.ts';
import { familyOf } from '../../growth/account.ts';
import { shuffled } from '../../items/random.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { type SimulatedPlayer, simulatedPlayers } from '../../social/simulated-players.ts';
import { worldUpdates } from '../../world/world.ts';
import type { Contender } from '../fights/copy.ts';
import { isBanned } from './bans.ts';
import { LEAVE_REASON, tellLeaveReason } from './leave-reasons.ts';
import { battleCommands, isOpen } from './phases.ts';
import { ReadyCheck, readyChecks } from './ready-check.ts';
import { BLUE, RED, SIDES } from './sides.ts';
import type { Squad } from './squad.ts';

const MIN_LEVEL = 40;
const TOO_YOUNG = addReason(11950, `The valley opens with level ${MIN_LEVEL}.`);
const CLOSED = addReason(11951, 'The valley is closed. It opens with the next full hour.');
const TOO_SOON = addReason(11952, 'You have left a battle early. Wait until ten minutes are over.');
const ELSEWHERE = addReason(11953, 'Leave your dungeon or team room first.');
const STRANGE = addReason(11954, 'Only your own characters can come with you.');

/** Milliseconds until simulated fighters fill the free places. */
const MAX_WAIT_MS = 10_000;
const SQUADS_PER_SIDE = 5;
const SQUAD_SIZE = 3;

interface WaitingSquad extends Squad {
  /**
   * Required here but optional in Squad: the ready check takes a squad without a player for a
   * simulated one, whose members get ready by themselves.
   */
  player: Role;
  since: number;
}

const queue = new Map<Role, WaitingSquad>();
/** Last squad of each player, which the client may request again. */
const lastSquads = new WeakMap<Role, readonly Contender[]>();

export const squadOf = (role: Role): Role[] => lastSquads.get(role)?.map((one) => one.role) ?? [role];

export const isWaiting = (role: Role): boolean => queue.has(role) || readyChecks.some((call) => call.has(role));

function requireCanSignUp(role: Role): void {
  if (role.record.lv < MIN_LEVEL) refuse(TOO_YOUNG);
  if (!isOpen()) refuse(CLOSED);
  if (isBanned(role)) refuse(TOO_SOON);
  if (isBusy(role)) refuse(ELSEWHERE);
}

/** Whether the character is in a dungeon, in a team's lobby, or about to enter one of them. */
const isBusy = (role: Role): boolean =>
  isElsewhere(role) || !!roomOf(role) || isSearching(role) || readyChecks.some((call) => call.has(role));

on(MsgId.C2S_1161, ({ role }) => requireCanSignUp(role));

on(MsgId.C2S_1147, ({ role }, { partnerIds }) => {
  requireCanSignUp(role);
  const family = familyOf(role) ?? [role];
  const chosen = partnerIds.map(({ strValue, intValue }): Contender => {
    const one = family.find(({ id }) => id === strValue) ?? refuse(STRANGE);
    return { role: one, program: intValue };
  });
  const others = chosen.filter((one) => one.role !== role);
  // The signer takes one of the three places, which leaves two for others. A partner who is named
  // twice makes the set smaller than the list and is refused too.
  if (new Set(others.map((one) => one.role)).size !== others.length || others.length >= SQUAD_SIZE) refuse(STRANGE);
  // The signer comes first, wherever the client listed them, and gets program -1 if the list
  // leaves them out.
  const members = [chosen.find((one) => one.role === role) ?? { role, program: -1 }, ...others];
  lastSquads.set(role, members);
  // Signing up again replaces the squad and restarts its wait, but a Map keeps the key's old
  // position.
  queue.set(role, { player: role, members, since: Date.now() });
});

// Both lists follow the family's order, so the client can match them by index.
on(MsgId.C2S_1148, ({ role }) => {
  const family = familyOf(role) ?? [role];
  return {
    players: family.map((one) => describeMember({ role: one })),
    skillPrograms: family.map((one) => ({ list: skillSetsOf({ role: one }) })),
  };
});

// A program of -1, which means none was chosen, goes out as 0.
on(MsgId.C2S_1149, ({ role }) => ({
  partnerIds: (lastSquads.get(role) ?? []).map(({ role: { id }, program }) => ({
    intValue: Math.max(0, program),
    intValue2: -1,
    strValue: id,
  })),
}));

on(MsgId.C2S_1154, ({ role }) => {
  queue.delete(role);
  readyChecks.find((call) => call.has(role))?.withdraw(role, Date.now());
});
characterEvents.staysAway.add('valley', (role) => void queue.delete(role));

worldUpdates.add('valley muster', (now) => {
  for (const role of [...queue.keys()]) {
    if (isOpen() && !isBusy(role)) continue;
    queue.delete(role);
    tellLeaveReason(role, isBusy(role) ? LEAVE_REASON.wentElsewhere : LEAVE_REASON.closed);
  }
  // With an empty queue, Math.min() returns Infinity, so no sides are formed. The minimum is
  // needed because the first entry may have a renewed, later time.
  const first = Math.min(...[...queue.values()].map(({ since }) => since));
  if (now >= first + MAX_WAIT_MS) formSides(now);
});

/** Forms two sides from the queue. Players who wait at the same time become opponents. */
function formSides(now: number): ReadyCheck {
  const waiting = [...queue.values()].slice(0, 2 * SQUADS_PER_SIDE);
  // This has to happen before the next muster, which would find these players busy with their
  // ready check and tell them that they went elsewhere.
  for (const { player } of waiting) queue.delete(player);
  const sides = {
    [RED]: waiting.filter((_, i) => i % 2 === 0) as Squad[],
    [BLUE]: waiting.filter((_, i) => i % 2 === 1) as Squad[],
  };
  const levels = waiting.flatMap(({ members }) => members.map(({ role }) => role.record.lv));
  const lv = levels.reduce((sum, one) => sum + one, 0) / levels.length || MIN_LEVEL;
  const strangers = simulatedSquadsFor(
    lv,
    waiting.flatMap(({ members }) => members.map(({ role }) => role.id)),
  );
  for (const side of SIDES) {
    const there = sides[side].reduce((sum, { members }) => sum + members.length, 0);
    // Each side gets 15 fighters. If a squad of two is there, 13 places are free: four squads of
    // three follow, and the fifth is cut to one. No side needs more than five squads, so the ten
    // are enough.
    for (let free = SQUADS_PER_SIDE * SQUAD_SIZE - there; free > 0; free -= SQUAD_SIZE)
      sides[side].push({ members: strangers.shift()!.members.slice(0, free) });
  }
  const call = new ReadyCheck(sides, now);
  readyChecks.push(call);
  return call;
}

/** Returns ten simulated squads of similar level and equal strength. */
export function simulatedSquadsFor(lv: number, taken: readonly string[] = []): Squad[] {
  const wanted = 2 * SQUADS_PER_SIDE * SQUAD_SIZE;
  const unfit = (person: SimulatedPlayer) => Math.abs(person.lv - lv);
  // The first sort selects the 30 closest levels, the second puts the highest level first for the
  // dealing below.
  const near = simulatedPlayers()
    .filter(({ id }) => !taken.includes(id))
    .sort((a, b) => unfit(a) - unfit(b))
    .slice(0, wanted)
    .sort((a, b) => b.lv - a.lv);
  // Deals strong and weak places together: squad 0 gets places 0, 19 and 20, squad 9 gets 9, 10
  // and 29. Places beyond the end of a short list are left out.
  const squads = Array.from({ length: 2 * SQUADS_PER_SIDE }, (_, i) => ({
    members: [i, 4 * SQUADS_PER_SIDE - 1 - i, 4 * SQUADS_PER_SIDE + i].flatMap((place) => {
      const person = near[place];
      return person ? { role: person.role, program: -1 } : [];
    }),
  }));
  // Red is filled first, and would otherwise get the squads with the best places.
  return shuffled(squads);
}

battleCommands.set('start', () => {
  if (queue.size) formSides(Date.now());
  for (const call of readyChecks) call.startNow();
});
