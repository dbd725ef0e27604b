/*
 * Drives a simulated world through guests who send the client's own messages and GM orders, then
 * checks the answers, the pushed messages and the server's state for the Illusion Realm. One world
 * serves all tests: it opens before the first and closes after the last, and several tests enter
 * with the same account. Most tests bring a guest into the garden, set progress by order, start a
 * floor and let time pass in seconds with `pass`. The server clock is shared too, and some tests
 * move it forward by days.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY, HOUR } from '../../../../src/core/time/time-display.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import { gates } from '../../../tables/zones.ts';
import type { Role } from '../../characters/role.ts';
import { Boss } from '../../combat/boss/boss.ts';
import { runOf } from '../../dungeon/runs/runs.ts';
import { bagsOf } from '../../items/bags.ts';
import { setSvrTime, svrTime } from '../../server/clock.ts';
import { players } from '../../server/player.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';

const GARDEN = 'm1101';
/**
 * The mode is the last digit, so mode 3 gives `fhj1003`.
 */
const floorMap = (mode: number) => `fhj100${mode}`;

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
// The tests for the chest and the ranking move the server clock ahead, so it is set back to real
// time at the end.
afterAll(async () => {
  await close();
  setSvrTime(Date.now());
});

/**
 * Searches connected players only, so it must be called before the guest leaves; otherwise `find`
 * returns undefined and the access throws.
 */
const roleOf = ({ id }: Guest): Role => [...players].find(({ role }) => role.id === id)!.role;

/**
 * The default level of 30 is above the 18 that the garden's gate requires. The short wait lets the
 * world handle the change of map before the test goes on.
 */
async function arrive(account: string, lv = 30): Promise<Guest> {
  const guest = await Guest.enter(account, ENTRY);
  await guest.order(`setlv,${lv}`);
  await guest.order(`map,${GARDEN}`);
  await pass(0.4, guest);
  return guest;
}

const panelOf = async (guest: Guest) => (await guest.ask(MsgId.C2S_941)).body as Answers[941];
/**
 * One floor for each mirror, in the order of modes 1, 3 and 5; `[1, 0, 0]` means that only floor 1
 * of the first mirror is cleared.
 */
const floorsOf = async (guest: Guest) => (await panelOf(guest)).modes.map(({ floor }) => floor);
const start = (guest: Guest, mode: number, floor: number) =>
  guest.ask(MsgId.C2S_949, { intValue: mode, intValue2: floor, strValue: floorMap(mode) });
/**
 * Each triple is cleared (1 or 0), floor, mode. `[0, 2, 1]` is a failed attempt at floor 2 in mode
 * 1.
 */
const results = (guest: Guest) =>
  guest.all(MsgId.S2C_952).map(({ intValue, intValue2, intValue3 }) => [intValue, intValue2, intValue3]);
const placeOf = (guest: Guest) => guest.all(MsgId.S2C_37).at(-1)?.mapId;

test('the gate of the garden requires a level and leads to the mirrors', async () => {
  const ava = await Guest.enter('ava', ENTRY);
  const gate = gates.find(({ targetId }) => targetId === GARDEN)!;
  await ava.order(`map,${gate.mapId},${gate.currX},${gate.currY + 2}`);
  await pass(0.4, ava);
  const go = () => ava.ask(MsgId.C2S_210, { mapId: gate.mapId, targetId: GARDEN });
  await ava.order('setlv,17');
  expect((await go()).code).not.toBe(0);
  await ava.order('setlv,18');
  expect((await go()).code).toBe(0);
  await pass(0.4, ava);
  expect(ava.all(MsgId.S2C_37).at(-1)).toMatchObject({ mapId: GARDEN, x: 16, y: 18 });
  ava.leave();
});

test('a floor is cleared once, and the player returns to the garden', async () => {
  const ava = await arrive('ava');
  const role = roleOf(ava);
  // Adds the count in the bags to the number in the role's net data, so a reward is noticed in
  // whichever of the two it arrives.
  const gold = () => bagsOf(role).count(goods.boundGold) + role.netData.getNumber(Number(goods.boundGold));
  // Floor 2 comes before floor 1 is cleared, mode 3 is still locked behind floor 5 of mode 1, and
  // mode 2 is not one of the mirrors.
  const refused = await Promise.all([start(ava, 1, 2), start(ava, 3, 1), start(ava, 2, 1)]);
  expect(refused.map(({ code }) => code > 0)).toEqual([true, true, true]);
  await start(ava, 1, 1);
  expect((await start(ava, 1, 1)).code).toBe(0);
  await pass(0.4, ava);
  expect(placeOf(ava)).toBe(floorMap(1));
  const { boxCount, leftime } = (await ava.ask(MsgId.C2S_951)).body as Answers[951];
  // A single character has 180,000 ms, so more than 170,000 must be left right after the start.
  expect([boxCount > 0, leftime > 170_000]).toEqual([true, true]);
  expect((await ava.ask(MsgId.C2S_950)).body).toMatchObject({ floor: 1, leaderId: ava.id, players: [{}] });
  const before = gold();
  await ava.order('realm,win');
  // The second win must change nothing: `finishFloor` returns at once when the run is over, so a
  // single result is expected.
  await ava.order('realm,win');
  expect([results(ava), gold() > before, await floorsOf(ava)]).toEqual([[[1, 1, 1]], true, [1, 0, 0]]);
  // The result stays for 12 seconds, after which `live` releases the players; 13 seconds is just
  // past that.
  await pass(13, ava);
  expect([placeOf(ava), runOf(role)]).toEqual([GARDEN, undefined]);
  expect((await start(ava, 1, 1)).code).toBeGreaterThan(0);
  ava.leave();
});

// Each row holds the way to fail, the seconds to wait and the expected results. 181 seconds is
// just over the limit of three minutes. Whoever leaves gets no result, because results go only to
// those still inside.
test.each([
  ['falls', async (guest: Guest) => void (await guest.order('attr,me,death,1')), 1, [[0, 2, 1]]],
  ['is too slow', async () => {}, 181, [[0, 2, 1]]],
  ['leaves', async (guest: Guest) => void (await guest.ask(MsgId.C2S_214, { str: floorMap(1) })), 1, []],
])('whoever %s has not cleared the floor, and is alive in the garden afterwards', async (_how, end, seconds, told) => {
  const ava = await arrive('ava');
  await ava.order('realm,1,1');
  await start(ava, 1, 2);
  await pass(0.4, ava);
  await end(ava);
  await pass(seconds, ava);
  expect([results(ava), await floorsOf(ava)]).toEqual([told, [1, 0, 0]]);
  await pass(13, ava);
  expect([placeOf(ava), playedCharacters.get(roleOf(ava))!.isDead]).toEqual([GARDEN, false]);
  ava.leave();
});

test('entering restores health, and a human who dies alone revives once', async () => {
  const tubal = await arrive('smith');
  const self = playedCharacters.get(roleOf(tubal))!;
  self.setHealth(1);
  await start(tubal, 1, 1);
  const told = tubal.all(MsgId.S2C_11).flatMap(({ attrs }) => attrs);
  expect(Number(told.findLast(({ key }) => Number(key) === NET_ATT.net_currHp)?.value)).toBe(self.maxHp);
  await pass(0.4, tubal);
  // `lost` is the number of results expected after each death: none after the first, as the
  // character gets up again, and one after the second, which ends the run.
  for (const lost of [0, 1]) {
    self.fight.lastAttackAt = clock.now;
    self.setHealth(0);
    await pass(2, tubal);
    expect(results(tubal)).toHaveLength(lost);
  }
  await pass(13, tubal);
  tubal.leave();
});

test('partners are chosen for each mode, without duplicates and up to the limit', async () => {
  const ava = await arrive('ava');
  await ava.order('realm,1,5');
  const offer = (await ava.ask(MsgId.C2S_945, { str: floorMap(3) })).body as Answers[945];
  const ids = offer.players.map(({ playerMsg }) => playerMsg!.id);
  const join = (id: string, mode = 3) =>
    ava.ask(MsgId.C2S_946, { strValue: id, intValue: 0, intValue2: mode, strValue2: floorMap(mode) });
  expect([ids.length >= 4, offer.skillPrograms.length]).toEqual([true, ids.length]);
  const codes = [];
  // The joins run one after another because each answer depends on the team so far. Choosing the
  // same partner twice is accepted without a second entry. With two partners and the leader the
  // team of three is full, so the last two are refused.
  for (const id of [ids[0]!, ids[0]!, ids[1]!, ids[2]!, `${ava.id}*`]) codes.push((await join(id)).code > 0);
  expect([codes, (await join(ids[0]!, 1)).code > 0]).toEqual([[false, false, false, true, true], true]);
  const team = async (mode: number) =>
    ((await ava.ask(MsgId.C2S_944, { it1: mode, it2: 1 })).body as Answers[944]).players.map(
      (one) => one.playerMsg!.id,
    );
  // Mode 5 still has only the leader, which shows that partners are kept separately for each mode.
  expect([await team(3), await team(5)]).toEqual([[ava.id, ids[0], ids[1]], [ava.id]]);
  await start(ava, 3, 1);
  await pass(0.4, ava);
  expect(runOf(roleOf(ava))!.members.map(({ id }) => id)).toEqual([ava.id, ids[0], ids[1]]);
  await ava.ask(MsgId.C2S_214, { str: floorMap(3) });
  await ava.ask(MsgId.C2S_947, { strValue: ids[0]!, intValue: 3 });
  expect(await team(3)).toEqual([ava.id, ids[1]]);
  ava.leave();
});

test('partners help to defeat a boss', async () => {
  const bram = await arrive('bram');
  // Floor 5 of each mirror unlocks the next one, and floor 9 in mode 5 makes floor 10 the next to
  // climb.
  for (const order of ['realm,1,5', 'realm,3,5', 'realm,5,9']) await bram.order(order);
  const offer = (await bram.ask(MsgId.C2S_945, { str: floorMap(5) })).body as Answers[945];
  for (const { playerMsg } of offer.players.slice(0, 4))
    await bram.ask(MsgId.C2S_946, { strValue: playerMsg!.id, intValue: 0, intValue2: 5, strValue2: floorMap(5) });
  await start(bram, 5, 10);
  await pass(1, bram);
  const { region, members } = runOf(roleOf(bram))!;
  expect(members).toHaveLength(5);
  const boss = [...region.beings].find((one) => one instanceof Boss)!;
  // Starts the fight: `makeAllAttack` only spreads an existing grudge among the enemies and does
  // not create the first one.
  boss.fight.grudges.set(members[0]!, 1);
  await pass(120, bram);
  expect(results(bram)).toEqual([[1, 10, 5]]);
  expect(bram.all(MsgId.S2C_951).at(-1)).toMatchObject({ boxCount: 0 });
  await pass(13, bram);
  bram.leave();
});

test('the chest gives the promised items once a day', async () => {
  const ava = await arrive('ava');
  await ava.order('realm,1,20');
  const claim = async () => (await ava.ask(MsgId.C2S_943)).body as Answers[943];
  expect((await ava.ask(MsgId.C2S_943)).code).toBeGreaterThan(0);
  await ava.order('realm,chest');
  const { boxFrom, boxTime } = await panelOf(ava);
  // The order makes the chest claimable now and moves the start of filling back by the hours that
  // `chestHours` gives, 14 at this progress.
  expect([boxTime <= svrTime(), svrTime() - boxFrom]).toEqual([true, 14 * HOUR]);
  const stones = bagsOf(roleOf(ava)).count(goods.refineStone);
  const { list } = await claim();
  const found = list.find(({ strValue }) => strValue === goods.refineStone)!.intValue;
  expect([found > 0, bagsOf(roleOf(ava)).count(goods.refineStone) - stones]).toEqual([true, found]);
  expect((await ava.ask(MsgId.C2S_943)).code).toBeGreaterThan(0);
  // A claim sets the next one to exactly a day later, and a chest whose time equals the current
  // time can already be claimed.
  setSvrTime(svrTime() + DAY);
  expect((await ava.ask(MsgId.C2S_943)).code).toBe(0);
  ava.leave();
});

test('a better floor brings a better rank, until the week is over', async () => {
  const ava = await arrive('ava');
  const ranking = async (it: number) => (await ava.ask(MsgId.C2S_942, { it })).body as Answers[942];
  const ranks = [];
  for (const floor of [20, 40, 60]) {
    await ava.order(`realm,5,${floor}`);
    ranks.push((await ranking(5)).myRank);
  }
  // Rank 1 is the best, so the ranks must fall as the floors rise; the check for three different
  // values rules out ties.
  expect(ranks).toEqual([...ranks].sort((a, b) => b - a));
  expect(new Set(ranks).size).toBe(3);
  const { DreamRankPlayer: all, type } = await ranking(3);
  expect([type, all.length, all[0]!.playerInfo.length]).toEqual([3, 50, 3]);
  setSvrTime(svrTime() + 7 * DAY);
  // The new week starts with empty results, so `findIndex` returns -1 and the rank becomes 0.
  expect((await ranking(5)).myRank).toBe(0);
  ava.leave();
});

test('after a lost connection on a floor the player gets the result or is back in the garden', async () => {
  const ava = await arrive('ava');
  const role = roleOf(ava);
  const next = (await floorsOf(ava))[0]! + 1;
  await start(ava, 1, next);
  await pass(0.4, ava);
  ava.leave();
  await vi.waitFor(() => expect([...players].some((one) => one.role === role)).toBe(false));
  // The floor's 180 seconds run out while nobody is connected, but the 12 seconds for the result
  // do not, so the run still exists when the player returns.
  await pass(185);
  expect(runOf(role)).toBeDefined();
  const again = await Guest.connect();
  await again.logIn('ava');
  await again.ask(MsgId.C2S_23);
  await again.ask(MsgId.C2S_7);
  await pass(0.4, again);
  expect(results(again).at(-1)).toEqual([0, next, 1]);
  await pass(13, again);
  expect([role.place.mapId, runOf(role)]).toEqual([GARDEN, undefined]);
  again.leave();
});
