/*
 * Plays the local and the cross-server arena through the messages a client sends, and checks the
 * answers, the pushed messages and the state of the characters. A fight runs through a fixed
 * chain: a list of opponents, a challenge with an id from it, the fight's log, then the request
 * that ends the watching and brings the reward. One world is opened for all tests, so what an
 * account has signed up for, earned or lost carries over, and the order of the tests matters.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import type { RefusalRow } from '../../../../src/net/refusals.ts';
import { conquerPoint, honourCoin } from '../../../tables/arenas.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { moveTo } from '../../dungeon/runs/outside.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import { accounts, rolesOf } from '../../login/accounts.ts';
import { setSvrTime } from '../../server/clock.ts';
import { endOfDay } from '../../server/days.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { arrivalPlace } from '../../world/travel/maps.ts';
import { VALLEY_MAP } from '../valley/battle.ts';
import { cross, local } from './arena.ts';
import { fightLogOf } from './fight-log.ts';
import { runDueAttacks } from './simulated-attacks.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const { C2S_7, C2S_25, C2S_631, C2S_633, C2S_634, C2S_635, C2S_636, C2S_637, C2S_638, C2S_639, C2S_641, C2S_642 } =
  MsgId;
const { C2S_3, C2S_963, C2S_964, C2S_965, C2S_968 } = MsgId;

const rolesIn = (account: string): Role[] => rolesOf(accounts.get(account)!);
/**
 * Read from the character and not from a message, so a reward also shows after the guest has left.
 */
const coinsOf = (role: Role) => role.netData.getNumber(NET_ATT.net_rongyu);
const answer = async <Answer>(asked: Promise<{ body: unknown }>): Promise<Answer> => (await asked).body as Answer;

/** Enters the game with a character who has signed up in the local arena. */
async function enterArena(account: string): Promise<Guest> {
  const guest = await Guest.enter(account, ENTRY);
  await guest.ask(C2S_7);
  await guest.ask(C2S_633);
  return guest;
}

/** Challenges the first opponent on the player's list. */
async function challenge(guest: Guest) {
  const { arenaRankPlayer } = await answer<Answers[634]>(guest.ask(C2S_634, { it1: 0 }));
  return guest.ask(C2S_635, { str1: arenaRankPlayer[0]!.id });
}
const fight = (guest: Guest) => answer<Answers[635]>(challenge(guest));

/** Number of messages that could give away how a fight ends. */
const countResultMessages = (guest: Guest) =>
  [MsgId.S2C_640, MsgId.S2C_643, MsgId.S2C_970, MsgId.S2C_10].map((id) => guest.all(id).length).join();

test('a fight counts at once, but its result is shown and rewarded only after watching, and only once', async () => {
  const rival = await enterArena('rival');
  const guest = await enterArena('champion');
  const [role] = rolesIn('champion');
  const { arenaRankPlayer: others } = await answer<Answers[634]>(guest.ask(C2S_634, { it1: 0 }));
  expect(others.map(({ id }) => id)).toContain(rival.id);
  const { myRank } = await answer<Answers[631]>(guest.ask(C2S_631));
  // The list is sorted by rank around the player: two opponents above him, three below.
  expect(others.map(({ rank }) => rank < myRank)).toEqual([true, true, false, false, false]);
  const before = countResultMessages(guest);
  const [self, other] = (await fight(guest)).arenaRankPlayer;
  // The sides are described as they were before the fight, so the score is still the 1000 points
  // of a fresh week although the fight has already counted.
  expect([self!.id, self!.score, other!.id]).toEqual([guest.id, 1000, others[0]!.id]);
  expect((await answer<Answers[637]>(guest.ask(C2S_637))).list.length).toBeGreaterThan(10);
  // Reading the log must neither announce the result nor pay anything.
  expect([countResultMessages(guest), coinsOf(role!)]).toEqual([before, 0]);

  const result = await answer<Answers[638]>(guest.ask(C2S_638, { str: '' }));
  const coins = result.itemList.find(({ tempId }) => tempId === honourCoin)!.count;
  // This is the champion's first fight, so the number of wins equals the result, 1 or 0, and the
  // test holds whoever wins.
  expect(guest.all(MsgId.S2C_640).at(-1)).toMatchObject({ tiaozhanCount: 9, winCount: result.res });
  // Asking again repeats the same answer, but the coins below must have been added just once.
  expect(await answer(guest.ask(C2S_638, { str: '' }))).toEqual(result);
  expect(coinsOf(role!)).toBe(coins);
});

test.each([
  ['a lost connection', (guest: Guest) => guest.leave()],
  ['three minutes', () => pass(185)],
  ['another fight', (guest: Guest) => fight(guest)],
  ['the call to a battle', () => moveTo(rolesIn('champion')[0]!, arrivalPlace(VALLEY_MAP))],
])('%s ends the wait for the reward', async (_way, end) => {
  const guest = await enterArena('champion');
  const [role] = rolesIn('champion');
  // Earlier tests have already paid this character, so the reward is measured against what he has
  // now and not against zero.
  const before = coinsOf(role!);
  await fight(guest);
  expect(coinsOf(role!)).toBe(before);
  await end(guest);
  // The reward may come a little later than the event, so each try lets some more time pass before
  // it looks again.
  await vi.waitFor(async () => {
    await pass(0.2);
    expect(coinsOf(role!)).toBeGreaterThan(before);
  });
  guest.leave();
});

test('a replay shows the same fight and the former appearance of both sides', async () => {
  const guest = await enterArena('champion');
  const [role] = rolesIn('champion');
  const sides = await fight(guest);
  const log = await answer<Answers[637]>(guest.ask(C2S_637));
  await guest.ask(C2S_638, { str: '' });
  // Changes the appearance between the two fights; a replay that described the character afresh
  // would show this gear and differ from the stored sides.
  wearFullSet(role!, 20, GearQuality.NORMAL);
  await fight(guest);

  const { singleLog } = await answer<Answers[636]>(guest.ask(C2S_636));
  const [newer, older] = singleLog;
  // The newest fight comes first. Both can bear the same time, hence no strict comparison.
  expect(newer!.timestamp).toBeGreaterThanOrEqual(older!.timestamp);
  expect(await answer(guest.ask(C2S_642, { str: older!.id }))).toMatchObject({ str: older!.id });
  // The replay is pushed, possibly after the answer. The list holds it alone, as the answers to
  // the two challenges are not in it.
  await vi.waitFor(() => expect(guest.all(MsgId.S2C_635)).toEqual([sides]));
  // The log request now returns the replayed fight, not the newer one.
  expect(await answer(guest.ask(C2S_637))).toEqual(log);
  const result = await answer<Answers[638]>(guest.ask(C2S_638, { str: older!.id }));
  // Ending a replay gives the logged result again, but no items.
  expect(result).toEqual({ ...older, itemList: [] });
});

test('the list of opponents always has a weaker one', async () => {
  const guest = await enterArena('champion');
  const [role] = rolesIn('champion');
  await guest.order('setlv,30');
  wearFullSet(role!, 30, GearQuality.NORMAL);
  const own = role!.netData.getNumber(NET_ATT.net_zhanli);
  // Asks for other opponents several times, since one lucky list would prove little.
  for (let i = 0; i < 5; i++) {
    const { arenaRankPlayer: others } = await answer<Answers[634]>(guest.ask(C2S_634, { it1: 1 }));
    expect(others).toHaveLength(5);
    expect(Math.min(...others.map((one) => one.fight))).toBeLessThan(own);
  }
  guest.leave();
});

// Each row has a part of the expected reason, the account, an order that prepares it (empty for
// none) and the refused request. The champion's rows need the sign-up from the tests above, and
// their orders take away his money and attempts, so tests in which he fights belong before them.
// The captain must not have signed up yet, which the last test does.
test.each<[why: string, account: string, order: string, ask: (guest: Guest) => Promise<{ code: number }>]>([
  ['The arena opens with level 20.', 'ava', '', (guest) => guest.ask(C2S_633)],
  ['Teams fight once', 'two', '', (guest) => guest.ask(C2S_963)],
  ['You need three characters.', 'elder', '', (guest) => guest.ask(C2S_963)],
  ['Sign up first', 'captain', '', (guest) => guest.ask(C2S_634, { it1: 0 })],
  ['This character has signed up', 'champion', '', (guest) => guest.ask(C2S_963)],
  ['You do not have enough money.', 'champion', 'attr,me,bind_money,0', (guest) => guest.ask(C2S_634, { it1: 1 })],
  ['These opponents are gone', 'champion', '', (guest) => guest.ask(C2S_635, { str1: 'nobody' })],
  ['You have no attempts', 'champion', 'arena,attempts,0', challenge],
  ['You have all the attempts', 'champion', 'arena,attempts,9', (guest) => guest.ask(C2S_641, { it: 2 })],
  ['You have not earned that', 'champion', 'arena,wins,2', (guest) => guest.ask(C2S_639, { it: 3 })],
])('refused: %s', async (why, account, order, ask) => {
  const guest = await Guest.enter(account, ENTRY);
  if (order) await guest.order(order);
  const { code } = await ask(guest);
  // The answer carries only a number; the table turns it into the text the player would read. Its
  // ids are strings, so the code is converted.
  const reasons = tables.get(DataFileName.ErrorData) as readonly RefusalRow[];
  expect(reasons.find(({ id }) => id === `${code}`)?.desc).toContain(why);
  guest.leave();
});

test('a team needs three fighters, and all of them have the fight in their log', async () => {
  const guest = await Guest.enter('eight', ENTRY);
  const team = rolesIn('eight').slice(0, 3);
  const list = () => guest.ask(C2S_964, { it1: 0 });
  for (const { id } of team) {
    // Checked before each sign-up, so the list is refused with none, one and two fighters.
    expect((await list()).code).not.toBe(0);
    // Switches to the next character of the account, as the sign-up that follows is for the one
    // being played.
    await guest.ask(C2S_3, { str: id });
    await guest.ask(C2S_963);
  }
  const { crossArenaRankPlayer: rivals, zhanliSum } = await answer<Answers[964]>(list());
  expect(zhanliSum).toBe(team.reduce((sum, role) => sum + role.netData.getNumber(NET_ATT.net_zhanli), 0));
  const { accountId, serverId, arenaPlayerInfo } = rivals[0]!;
  for (const { id } of arenaPlayerInfo) expect(await guest.ask(C2S_25, { strValue2: id })).toMatchObject({ code: 0 });
  await guest.ask(C2S_965, { strValue1: accountId, strValue2: serverId });
  const result = await answer<Answers[968]>(guest.ask(C2S_968, { str: '' }));
  expect(result.itemList[0]!.tempId).toBe(conquerPoint);
  // One fight is logged once for each of the three, not just for the character who sent the
  // challenge.
  for (const role of team) expect(fightLogOf(cross, role)).toHaveLength(1);
  guest.leave();
});

test('simulated players attack after ten minutes, then every hour, at most six times a day', async () => {
  const guest = await enterArena('captain');
  const [role] = rolesIn('captain');
  guest.leave();
  // Starts at the turn of the day, so that the nine hours below lie within one day and its limit.
  setSvrTime(endOfDay());
  const begin = clock.now;
  const visits: number[] = [];
  // Attacks are run by hand every five minutes, so a visit is timed to the nearest step.
  for (; clock.now < begin + 9 * HOUR; clock.now += 5 * MINUTE) {
    const before = fightLogOf(local, role!).length;
    runDueAttacks();
    if (fightLogOf(local, role!).length > before) visits.push((clock.now - begin) / MINUTE);
  }
  expect(visits).toEqual([10, 70, 130, 190, 250, 310]);
});
