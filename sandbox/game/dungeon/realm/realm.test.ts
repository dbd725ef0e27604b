/*
 * Plays the realm through the messages that a client sends: forming teams, clearing a floor,
 * opening reward chests, earning coins and crossing into a new season. Apart from the table of
 * highest floors, each test lets a guest arrive, brings it into position with GM orders, and then
 * reads answers, pushed messages or the role's data on the server. The tests share one world with
 * its clock, so a test that moves the clock also moves it for those that come after.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { highestFloor } from '../../../../src/dungeon/realm/floors.ts';
import { levelOf } from '../../../../src/items/model/piece.ts';
import { type Answers, MsgId, type RequestBody } from '../../../../src/net/message-proto.ts';
import { FLOOR_COUNT, realmChests, realmPlaces, realmRules } from '../../../tables/dungeons/realm.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { pieceOf } from '../../items/item.ts';
import { setSvrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { players } from '../../server/player.ts';
import { mailsIn } from '../../social/mail.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { runOf } from '../runs/runs.ts';
import { isDouble, payCoins } from './coins.ts';
import { startSeason } from './progress.ts';
import { endOfSeason } from './season.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

/**
 * Gives access to the server's own data for a guest. It throws if the guest isn't among the
 * players, because `find` then yields undefined.
 */
const roleOf = ({ id }: Guest): Role => [...players].find(({ role }) => role.id === id)!.role;
const coins = (role: Role) => role.netData.getNumber(NET_ATT.net_mijingCoin);
/**
 * The caller's terms are spread last, so they replace the defaults, for example `isChallenge: 1`
 * instead of 0.
 */
const form = (guest: Guest, terms: RequestBody<782>) =>
  guest.ask(MsgId.C2S_782, { zhanli: 0, join: 0, teamMode: 0, isChallenge: 0, ...terms });

async function arrive(account: string): Promise<Guest> {
  const guest = await Guest.enter(account, ENTRY);
  await guest.order('setlv,60');
  await pass(0.4, guest);
  return guest;
}

// The gain isn't the same everywhere: a best floor of 9 opens two more floors, but 10 opens only
// one, and 19 and 20 both end at 20.
test.each([
  [0, 3],
  [2, 3],
  [3, 5],
  [9, 11],
  [10, 11],
  [19, 20],
  [20, 20],
])('a player whose best floor is %i can enter floor %i', (best, highest) => {
  expect(highestFloor(best, FLOOR_COUNT, realmRules)).toBe(highest);
});

test('a player can’t make a team for a floor, dungeon or challenge that is still locked', async () => {
  const ava = await arrive('ava');
  // Each row sets the best floor by GM order, then asks for a team. With a best floor of 0, floor
  // 4 is refused because the limit is 3. The pairs 4 and 5 for f3004 show the exact floor that
  // unlocks a dungeon. f3005 is refused at floor 4 although f3001 stands at 10, since a best floor
  // counts for its own dungeon.
  const tries: readonly (readonly [
    order: string,
    mapId: string,
    ceng: number,
    isChallenge: number,
    isFine: boolean,
  ])[] = [
    ['floor,f3001,0', 'f3001', 0, 0, false],
    ['floor,f3001,0', 'f3001', 4, 0, false],
    ['floor,f3001,0', 'f2001', 1, 0, false],
    ['floor,f3001,4', 'f3004', 1, 0, false],
    ['floor,f3001,5', 'f3004', 1, 0, true],
    ['floor,f3001,9', 'f3005', 1, 0, false],
    ['floor,f3001,10', 'f3005', 4, 0, false],
    ['floor,f3001,10', 'f3001', 7, 1, false],
    ['floor,f3001,10', 'f3001', 11, 1, true],
  ];
  for (const [order, mapId, ceng, isChallenge, isFine] of tries) {
    await ava.order(order);
    const { code, body } = await form(ava, { mapId, ceng, isChallenge });
    // The row's inputs are compared along with the result, so that a failure shows which row it
    // was.
    expect([order, mapId, ceng, isChallenge, code === 0]).toEqual([order, mapId, ceng, isChallenge, isFine]);
    if (isFine) expect(body).toMatchObject({ mapId, ceng, isChallenge, allocationType: 4 });
    // Clears away the team that a successful row has made. A player who is in a team can't form
    // another, so without this the last row would be refused.
    await ava.ask(MsgId.C2S_784, { mapId });
  }
  // Teams for heroic dungeons can't enter the realm.
  expect((await ava.ask(MsgId.C2S_302, { mapId: 'f3001' })).code).not.toBe(0);
  expect((await ava.ask(MsgId.C2S_310, { mapId: 'f3001', types: [0] })).code).not.toBe(0);
  ava.leave();
});

test('clearing a floor: deaths cost time, all get a piece, and a reward chest opens once', async () => {
  const ava = await arrive('bram');
  const role = roleOf(ava);
  // A dungeon without double coins, so that the 13 coins expected below don't depend on the day.
  const [mapId] = [...realmPlaces.keys()].filter((id) => !isDouble(id)) as [string];
  const before = coins(role);
  await form(ava, { mapId, ceng: 3 });
  await ava.ask(MsgId.C2S_797, { mapId });
  await ava.ask(MsgId.C2S_793, { mapId });
  await pass(0.4, ava);
  expect((await ava.ask(MsgId.C2S_789, { str: mapId })).body).toMatchObject({ floor: 3, ischallenge: 0 });
  const run = runOf(role)!;
  const { end } = run;
  await ava.order('attr,me,death,1');
  await pass(0.4, ava);
  // The same penalty in two units: the run ends 10,000 ms earlier, and the message tells the
  // client 10 seconds.
  expect([end - run.end, ava.all(MsgId.S2C_798).at(-1)?.time]).toEqual([10_000, 10]);
  await ava.order('attr,me,death,0');
  // These 60 seconds, the 10 for the death and the short waits add up to the 71 seconds expected
  // in the report.
  await pass(60, ava);
  await ava.order('clear,3');
  await pass(1, ava);
  const [report] = ava.all(MsgId.S2C_800);
  expect(report).toMatchObject({ ceng: 3, mapId, deathCount: 1, playerInfo: [{ reliveTime: 1 }] });
  // Includes the time that the death has cost.
  expect(Math.round(report!.time / 1000)).toBe(71);
  // Floor 3 pays 13 coins. The two empty lists show that neither of these messages was sent to the
  // player.
  expect([ava.all(MsgId.S2C_318), ava.all(MsgId.S2C_321), coins(role) - before]).toEqual([[], [], 13]);
  const pieces = ava.all(MsgId.S2C_799)[0]!.msg.flatMap(({ item }) => item.map((one) => pieceOf(one.item)!));
  expect(pieces.map(levelOf)).toEqual([61, 61, 61]);

  const claim = () => ava.ask(MsgId.C2S_802, { str: '1' });
  const stones = bagsOf(role).count(goods.refineStone);
  expect((await ava.ask(MsgId.C2S_801)).body).toMatchObject({ str: '3' });
  // Both claims for chest 1 are sent before either is answered. The first marks the chest as
  // claimed, so the second is refused, and chest 2 needs a higher floor than 3.
  const answers = await Promise.all([claim(), claim(), ava.ask(MsgId.C2S_802, { str: '2' })]);
  expect(answers.map(({ code }) => code === 0)).toEqual([true, false, false]);
  expect(bagsOf(role).count(goods.refineStone) - stones).toBe(5);
  await ava.ask(MsgId.C2S_214, { str: mapId });
  // Only the first entry was free.
  expect((await form(ava, { mapId, ceng: 3 })).code).not.toBe(0);
  // The terms are the same as in the refused attempt, so the ticket alone makes the difference.
  bagsOf(role).give(goods.groupTicket);
  expect((await form(ava, { mapId, ceng: 3 })).code).toBe(0);
  ava.leave();
});

test('one dungeon a day brings twice the coins, up to the weekly limit', async () => {
  const ava = await arrive('orla');
  const role = roleOf(ava);
  // Sorting puts the dungeon with double coins last, so the last two are an ordinary one and the
  // doubled one.
  const [one, other] = [...realmPlaces.keys()].sort((a, b) => Number(isDouble(a)) - Number(isDouble(b))).slice(-2);
  const earn = (mapId: string, floor: number) => {
    const before = coins(role);
    payCoins(role, { mapId, floor });
    return coins(role) - before;
  };
  expect([earn(one!, 20), earn(other!, 20)]).toEqual([30, 60]);
  // 30 + 60 coins are earned already. Three more clears at 60 make 270, the next gets only the 30
  // that are left up to 300, and the last gets nothing.
  const rest = Array.from({ length: 5 }, () => earn(other!, 20));
  expect(rest).toEqual([60, 60, 60, 30, 0]);
  // Raises the weekly limit, so that floor 1 can pay its 11 coins although 300 were reached.
  await ava.order('privilege,4');
  expect(earn(one!, 1)).toBe(11);
  const nextWeek = endOfWeek();
  // The second time lies in the week before the current one: setting the clock back must not clear
  // the count. The third is the first moment of the next week, when the count starts again at 0.
  for (const [time, miJingBiCount] of [
    [Date.now(), realmRules.mijingbiMax + 11],
    [nextWeek - 8 * DAY, realmRules.mijingbiMax + 11],
    [nextWeek, 0],
  ] as const) {
    setSvrTime(time);
    expect((await ava.ask(MsgId.C2S_781)).body).toMatchObject({ miJingBiCount });
  }
  // Puts the clock right again for the tests that follow in the same world.
  setSvrTime(Date.now());
  ava.leave();
});

test('a new season begins at the first floor, sends unclaimed rewards, and keeps dungeons unlocked', async () => {
  const ava = await arrive('guard');
  await ava.order('floor,f3002,7');
  await ava.ask(MsgId.C2S_802, { str: '1' });
  startSeason();
  const { damijinglist } = (await ava.ask(MsgId.C2S_781)).body as { damijinglist: { list: object[] }[] };
  // The old best floor of 7 keeps dungeons open in the new season, except f3005, which needs more.
  // The cleared floors themselves are back at 0.
  expect(damijinglist[0]!.list).toMatchObject(
    [...realmPlaces.keys()].map((id) => ({ strValue: id, intValue: id === 'f3005' ? 0 : 1, intValue2: 0 })),
  );
  // A second change of season must send nothing: the new progress remembers floor 7 as the
  // farthest but has no cleared floors, so no chest is due. That is why one parcel is expected
  // below.
  startSeason();
  const parcels = mailsIn(roleOf(ava), 1).filter(({ title }) => title === 'You left a chest behind');
  expect(parcels.map(({ items }) => items.map(({ tempId, count }) => [tempId, count]))).toEqual([
    [
      [goods.groupTicket, 2],
      [goods.enhancementStone, 10],
      [goods.boundDiamonds, 50],
      [goods.luckyCoin, 3],
    ],
  ]);
  ava.leave();
});

test('a run that ends after the season counts for the old season, and its chests stay claimed', async () => {
  const ava = await arrive('raider');
  const role = roleOf(ava);
  await ava.order('floor,f3001,4');
  const chests = async () => ((await ava.ask(MsgId.C2S_801)).body as Answers[801]).list;
  // Asks for every chest, whatever its state. Those that need more than floor 4 are refused, which
  // does no harm here.
  for (const { strValue: str } of await chests()) await ava.ask(MsgId.C2S_802, { str });
  await form(ava, { mapId: 'f3001', ceng: 5 });
  for (const step of [MsgId.C2S_797, MsgId.C2S_793] as const) await ava.ask(step, { mapId: 'f3001' });
  await pass(0.4, ava);
  setSvrTime(endOfSeason() + 1000);
  await ava.ask(MsgId.C2S_781);
  // Counted after the season has changed but before the run is cleared, so that the slice below
  // holds only the mail that the run brings.
  const known = mailsIn(role, 1).length;
  await ava.order('clear,3');
  await pass(1, ava);
  // The clear goes into the progress with which the run began, so in the new season all chests are
  // still closed.
  expect((await chests()).map(({ intValue }) => intValue)).toEqual(realmChests.map(() => 0));
  // Only the chest that this floor has unlocked.
  const due = realmChests.filter(({ conditionPara }) => conditionPara === 5).flatMap(({ rewards }) => rewards);
  const came = mailsIn(role, 1).slice(known);
  // Counts are turned into text because the reward table holds them as text.
  expect(came.flatMap(({ items }) => items.map(({ tempId, count }) => [tempId, `${count}`]))).toEqual(due);
  ava.leave();
});
