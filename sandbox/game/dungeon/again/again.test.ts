/*
 * Tests the offer to go through the same dungeon again, with guests connected to an opened world
 * and time that the tests move on with `pass`. All tests but the last begin with clearPlace, which
 * leaves a run whose loot is taken; then guests vote, leave or move, and the tests check the
 * messages they received and the runs of their roles. The lists `guests` and `roles` are shared
 * with the helpers and keep the order of `accounts`, so one index means the same player in both.
 * They are emptied after each test.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { Body } from '../../../../src/net/bodies.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { issueToken } from '../../login/accounts.ts';
import { players } from '../../server/player.ts';
import { tallyOf } from '../../server/tallies.ts';
import { clock, ENTRY, Guest, inPixels, openWorld, pass, pointOf } from '../../world/testing/guest.ts';
import { findStranger } from '../rooms/find-stranger.ts';
import { runEvents } from '../runs/events.ts';
import { runOf, runs, soloParty, startFreeRun } from '../runs/runs.ts';

const HEROIC = 'f2001';
/**
 * Values of `type` in an answer to the vote: yes is 0, not 1.
 */
const [YES, NO] = [0, 1];
const TICKETS = 3;
const accounts = ['guard', 'bram', 'orla'] as const;

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const guests: Guest[] = [];
const roles: Role[] = [];
afterEach(async () => {
  // A character whose connection is lost stays in the run, so roles are released here and not just
  // disconnected.
  for (const role of roles.splice(0)) runOf(role)?.release(role);
  for (const guest of guests.splice(0)) guest.leave();
  await vi.waitFor(() => expect(players.size).toBe(0));
  await pass(1);
});

/** Lets players clear a dungeon together with two simulated players, and take all the loot. */
async function clearPlace(count = 3, isLedByStranger = false): Promise<void> {
  for (const account of accounts.slice(0, count)) {
    const guest = await Guest.enter(account, ENTRY);
    guests.push(guest);
    await guest.order('setlv,30');
    const role = [...players].find((player) => player.role.id === guest.id)!.role;
    roles.push(role);
    // Roles may still hold tickets from an earlier test; taking them first makes the count exactly
    // TICKETS.
    bagsOf(role).change((draft) => void draft.take(goods.dungeonTicket, ticketsOf(role)));
    bagsOf(role).give(goods.dungeonTicket, TICKETS);
    // Uses up the free entry of the day, so that the next run costs a ticket.
    tallyOf(`free entry to ${HEROIC}`, role, 'day').count = 1;
  }
  await pass(0.4, ...guests);
  const terms = { mapId: HEROIC, allocationType: 0, teamMode: 0, pwd: '', zhanli: 0, join: 0 };
  const fellows = [findStranger({ terms, members: [] })];
  fellows.push(findStranger({ terms, members: fellows }));
  const leader = isLedByStranger ? fellows[0]!.role : roles[0]!;
  const run = startFreeRun({ ...soloParty(leader, HEROIC), players: [...roles], fellows });
  await pass(0.4, ...guests);
  // Reports the loot as taken without a fight; until then the offer is refused as too early.
  runEvents.allLootTaken.tell(run);
  await pass(0.2, ...guests);
}

const statusesOf = (guest: Guest) => guest.all(MsgId.S2C_349).map(({ retryStatus }) => retryStatus);
const ticketsOf = (role: Role) => bagsOf(role).count(goods.dungeonTicket);

/**
 * The keys are the words used in the table of votes below.
 */
const answers: Readonly<Record<string, (guest: Guest, roomId: string, role: Role) => Promise<unknown>>> = {
  yes: (guest, roomId) => guest.ask(MsgId.C2S_348, { roomId, type: YES }),
  no: (guest, roomId) => guest.ask(MsgId.C2S_348, { roomId, type: NO }),
  nothing: async () => {},
  'good-bye': (guest) => guest.ask(MsgId.C2S_214, { str: HEROIC }),
  'yes, and then he has no ticket any more': async (guest, roomId, role) => {
    // The ticket must go after the answer, because a yes is refused to a player who can't pay. The
    // second check, when the run starts, then finds it missing.
    await answers.yes!(guest, roomId, role);
    bagsOf(role).change((draft) => void draft.take(goods.dungeonTicket, TICKETS));
  },
  'yes, and is lost': async (guest, roomId, role) => {
    await answers.yes!(guest, roomId, role);
    guest.leave();
    await vi.waitFor(() => expect(players.has(role.player!)).toBe(false));
  },
};

/**
 * Statuses sent to a player who goes along: 1 while the run is prepared, 2 when it starts. A 0
 * tells a player that there is no other run.
 */
const GOES = [1, 2];

// Each row has the players' answers, the members of the next run and the statuses each player
// gets. Two simulated players always come along, so three times yes makes 5. A player who is lost
// after a yes still counts: with the leader and the simulated players that makes 4. If the leader
// refuses or leaves, nobody goes.
test.each([
  [['yes', 'yes', 'yes'], 5, [GOES, GOES, GOES]],
  [['yes', 'no', 'yes'], 4, [GOES, [0], GOES]],
  [['yes', 'nothing', 'yes'], 4, [GOES, [0], GOES]],
  [['yes', 'good-bye', 'yes'], 4, [GOES, [0], GOES]],
  [['yes', 'yes, and is lost', 'no'], 4, [GOES, [], [0]]],
  [['yes', 'yes, and then he has no ticket any more', 'yes'], 4, [GOES, [1, 0], GOES]],
  [['no', 'yes', 'yes'], 0, [[0], [0], [0]]],
  [['good-bye', 'yes', 'nothing'], 0, [[0], [0], [0]]],
])('a vote with %j: %i members go in again', async (words, count, statuses) => {
  await clearPlace();
  const before = runOf(roles[0]!);
  const { roomId } = (await guests[0]!.ask(MsgId.C2S_347)).body as Body<'Room'>;
  for (const [i, word] of words.entries()) await answers[word]!(guests[i]!, roomId, roles[i]!);
  // Simulated players answer within 4 seconds and the preparation takes 7.5, so 13 are enough. A
  // silent player holds up the vote until its time is over.
  await pass(words.includes('nothing') ? 32 : 13);
  const lost = words.indexOf('yes, and is lost');
  // The lost guest can't ask any more. If nobody is lost, the index is -1 and no guest is skipped.
  for (const guest of guests) if (guest !== guests[lost]) await guest.ask(MsgId.C2S_60);
  const run = roles.map(runOf).find((one) => one && one !== before);
  expect([run?.members.length ?? 0, guests.map(statusesOf)]).toEqual([count, statuses]);
  const isPoor = words.map((word) => word.includes('no ticket'));
  const paid = roles.map((role) => run?.has(role) ?? false);
  // Only those who are in the new run have paid, the lost player included: 3 tickets become 2.
  expect(roles.map(ticketsOf)).toEqual(roles.map((_, i) => (isPoor[i] ? 0 : TICKETS - Number(paid[i]))));
});

test('only the leader can ask for another run, once, when all loot is taken', async () => {
  await clearPlace(2);
  const [leader, bram] = guests as [Guest, Guest];
  const codes = async (...questions: [Guest, 346 | 347][]) => {
    const said: boolean[] = [];
    for (const [guest, id] of questions) said.push((await guest.ask(id)).code === 0);
    return said;
  };
  // The order matters: a preview (346) starts no vote, so the leader's first 347 still succeeds,
  // and the second meets a running vote.
  expect(await codes([bram, 346], [leader, 346], [bram, 347], [leader, 347], [leader, 347])).toEqual([
    false,
    true,
    false,
    true,
    false,
  ]);
  // The new run has an offer of its own, which is closed until its loot is taken.
  startFreeRun({ ...soloParty(roles[0]!, HEROIC), players: [...roles] });
  expect(await codes([leader, 346], [leader, 347])).toEqual([false, false]);
});

test('when the leader has left, the next player leads and can ask for another run', async () => {
  await clearPlace();
  const [leader, bram, orla] = guests as [Guest, Guest, Guest];
  await leader.ask(MsgId.C2S_214, { str: HEROIC });
  await pass(0.4, bram, orla);
  // The lead passes to the next player in the order of entry.
  expect(orla.all(MsgId.S2C_321).at(-1)!.leaderId).toBe(bram.id);
  expect([(await orla.ask(MsgId.C2S_347)).code === 0, (await bram.ask(MsgId.C2S_347)).code]).toEqual([false, 0]);
});

test('movement messages for the last run don’t move a player in the next one', async () => {
  await clearPlace(1);
  const [ward] = guests as [Guest];
  const [role] = roles as [Role];
  startFreeRun(soloParty(role, HEROIC));
  // The client has to know the new map first.
  await ward.ask(MsgId.C2S_60);
  await pass(0.4, ward);
  const { mapId, x, y } = role.place;
  const setOut = (...cells: Point[]) =>
    ward.ask(MsgId.C2S_13, { mapId, time: clock.now, points: cells.map((cell) => pointOf(inPixels(cell))) });
  // Both paths begin away from the character, 2 and 80 cells off, like paths that belong to
  // another map.
  await setOut({ x, y: y - 2 }, { x, y: y - 3 });
  await setOut({ x, y: y - 80 }, { x, y: y - 82 });
  await pass(1, ward);
  expect([role.place, ward.all(MsgId.S2C_19)]).toEqual([{ mapId, x, y, anew: 1 }, []]);
  // A path from the character's own place is accepted, and the mark `anew` is gone after it.
  await setOut({ x, y }, { x, y: y - 2 });
  await pass(1, ward);
  expect(role.place).toEqual({ mapId, x, y: y - 2 });
});

/**
 * Drops the connection, waits and logs the same character in again. The new guest holds only
 * messages received since the return.
 */
async function loseAndComeBack(guest: Guest, account: string, seconds: number): Promise<Guest> {
  guest.leave();
  await vi.waitFor(() => expect([...players].some((player) => player.account?.id === account)).toBe(false));
  await pass(seconds);
  const after = await Guest.connect();
  await after.ask(MsgId.C2S_35, { accountId: account, token: issueToken(account), roleId: guest.id });
  after.id = guest.id;
  // The new guest takes the old one's index, so that the cleanup disconnects it.
  guests.splice(guests.indexOf(guest), 1, after);
  await pass(0.2, after);
  return after;
}

// The numbers are the offers (350), the votes (347) and the statuses received after the return,
// then `anew` of the place.
test.each([
  ['before the vote', [1, 0, []], 0],
  ['during the vote', [1, 1, []], 0],
  ['before the next run', [1, 0, [1]], 0],
  ['until the next run has begun', [0, 0, []], 1],
])('a player who loses the connection %s is told the state of the vote', async (moment, news, anew) => {
  await clearPlace(2);
  const [leader, bram] = guests as [Guest, Guest];
  if (moment !== 'before the vote') {
    const { roomId } = (await leader.ask(MsgId.C2S_347)).body as Body<'Room'>;
    if (moment !== 'during the vote') {
      for (const guest of guests) await guest.ask(MsgId.C2S_348, { roomId, type: YES });
      // Waits up to 5 seconds for the simulated players' answers and stops at the first status,
      // when the preparation has just begun.
      for (let i = 0; i < 25 && !statusesOf(leader).length; i++) await pass(0.2, leader);
    }
  }
  // 10 seconds outlast the preparation of 7.5, so the next run begins during the absence; 0.2
  // seconds don't.
  const after = await loseAndComeBack(bram, 'bram', moment === 'until the next run has begun' ? 10 : 0.2);
  expect([after.all(MsgId.S2C_350).length, after.all(MsgId.S2C_347).length, statusesOf(after)]).toEqual(news);
  expect(after.all(MsgId.S2C_37).at(-1)).toMatchObject({ mapId: HEROIC, anew });
});

test('a simulated leader can ask for another run once, which needs real players', async () => {
  // Must be set before the run exists, since chance decides early whether a simulated leader will
  // ask at all.
  vi.spyOn(Math, 'random').mockReturnValue(0.9);
  await clearPlace(1, true);
  const [ward] = guests as [Guest];
  // A simulated leader asks after 15 seconds at most.
  await pass(20, ward);
  const asked = ward.all(MsgId.S2C_347);
  expect(asked.length).toBeGreaterThan(0);
  // The only real player refuses, which calls off the run.
  await ward.ask(MsgId.C2S_348, { roomId: asked[0]!.roomId, type: NO });
  await pass(40, ward);
  // The same vote is sent again after each answer, so different ids are counted, not messages.
  expect([new Set(ward.all(MsgId.S2C_347).map(({ roomId }) => roomId)).size, runs.size]).toEqual([1, 1]);
  vi.mocked(Math.random).mockRestore();
});

test('after a late last chest there is still time to ask for another run', async () => {
  const guest = await Guest.enter('guard', ENTRY);
  guests.push(guest);
  const role = [...players][0]!.role;
  roles.push(role);
  const run = startFreeRun(soloParty(role, HEROIC));
  await pass(0.4, guest);
  await guest.order('clear,3');
  await pass(0.4, guest);
  vi.spyOn(Math, 'random').mockReturnValue(0);
  // The time is up now, so the player can only still be inside 20 seconds later if the run was
  // given more.
  run.end = clock.now;
  await pass(20, guest);
  vi.mocked(Math.random).mockRestore();
  expect([guest.all(MsgId.S2C_350).length, role.place.mapId]).toEqual([1, HEROIC]);
});
