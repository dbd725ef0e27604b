/*
 * Plays whole dungeon runs with guests, who talk to the server in client messages, and checks when
 * chests open and who gets the loot. `begin` adds guests to the shared list and starts a run,
 * `order` makes bosses fall, `pass` lets time go by, and `statesOf` reads the chests back as
 * words. The tests take their players from that list by position.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { type Answers, MsgId, type Requests } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { issueToken } from '../../login/accounts.ts';
import { players } from '../../server/player.ts';
import { ENTRY, Guest, openWorld, pass } from '../../world/testing/guest.ts';
import { LED } from '../party.ts';
import { findStranger } from '../rooms/find-stranger.ts';
import type { Member } from '../rooms/room.ts';
import { runEvents } from '../runs/events.ts';
import { soloParty, startFreeRun } from '../runs/runs.ts';

const [NORMAL, HEROIC] = ['f1001', 'f2001'];
const LV = 30;

const hearEnd = vi.fn();
// The listener stays registered for all tests, so the heroic test compares only the last call.
runEvents.allLootTaken.add('test', hearEnd);

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

const guests: Guest[] = [];
afterEach(async () => {
  for (const guest of guests) {
    await guest.ask(MsgId.C2S_214, { str: '' });
    // Loot that is still being shared out is decided without this player.
    await pass(0.4, guest);
    guest.leave();
  }
  // `begin` makes a player of everybody in this list, so a guest left here would join the next
  // test's run.
  guests.length = 0;
});

/**
 * Searches the connected players and throws if the guest isn't among them. Tests that outlast a
 * connection have to fetch the role first.
 */
const roleOf = ({ id }: Guest): Role => [...players].find(({ role }) => role.id === id)!.role;

/** Starts a run with these players, and simulated players up to `count`: with five characters no chest is empty. */
async function begin(mapId: string, accounts: readonly string[], count = 0, teamMode = 0) {
  for (const account of accounts) {
    const guest = await Guest.enter(account, ENTRY);
    await guest.order(`setlv,${LV}`);
    guests.push(guest);
  }
  const roles = guests.map(roleOf);
  const strangers: Member[] = [];
  // Two guests and a `count` of 5 give three strangers; a `count` of 0 adds none.
  while (roles.length + strangers.length < count)
    strangers.push(findStranger({ terms: { mapId } as Requests[302], members: strangers }));
  const fellows = strangers.map(({ role }) => ({ role, skillSet: 0 }));
  // Only a leader without a master among the fellows opens chests unasked, so LED needs a `count`
  // above the number of guests.
  const leader = teamMode === LED ? fellows[0]!.role : roles[0]!;
  // The spread comes first, so that the values after it replace those of the solo party.
  const run = startFreeRun({ ...soloParty(roles[0]!, mapId), players: roles, fellows, leader, teamMode });
  await pass(0.4, ...guests);
  return run;
}

const describe = async (guest: Guest) => ((await guest.ask(MsgId.C2S_343)).body as Answers[343]).boxes;
/** States of all chests, such as "open ready locked". */
const statesOf = async (guest: Guest) =>
  (await describe(guest)).map(({ state }) => ['locked', 'ready', 'open'][state]).join(' ');
const ALL_LOCKED = 'locked locked locked';
const ALL_READY = 'ready ready ready';
const ALL_OPEN = 'open open open';
const piecesOf = (role: Role) => bagsOf(role).slotsOf(ItemIndex.pteEquipBag).filter(Boolean).length;

/** Opens a chest twice at the same time, and returns which request has succeeded. */
async function openTwice(guest: Guest, str: string): Promise<boolean[]> {
  const answers = await Promise.all([1, 2].map(() => guest.ask(MsgId.C2S_344, { str })));
  return answers.map(({ code }) => code === 0);
}

test('a normal dungeon: each chest gives its loot once, also to a player who leaves', async () => {
  const run = await begin(NORMAL, ['ava']);
  const [ava] = guests as [Guest];
  const first = run.bosses[0]!.row.id;
  const role = roleOf(ava);
  // No boss has fallen yet, so there is no chest to open and both requests are refused.
  expect([await statesOf(ava), await openTwice(ava, first)]).toEqual([ALL_LOCKED, [false, false]]);
  await ava.order('clear,2');
  await pass(0.4, ava);
  // Monsters besides bosses drop gear, too.
  const before = piecesOf(role);
  expect([await statesOf(ava), await openTwice(ava, first), await statesOf(ava)]).toEqual([
    'ready ready locked',
    [true, false],
    'open ready locked',
  ]);
  expect([ava.all(MsgId.S2C_202).length, piecesOf(role)]).toEqual([1, before + 1]);
  expect((await describe(ava))[0]!.items.map(({ tempId }) => tempId)).toEqual(
    ava.all(MsgId.S2C_202)[0]!.items.map(({ tempId }) => tempId),
  );
  // The second chest is ready but unopened. Its piece still reaches the bag, which makes `before +
  // 2` for two fallen bosses.
  await ava.ask(MsgId.C2S_214, { str: NORMAL });
  await pass(0.4, ava);
  expect(piecesOf(role)).toBe(before + 2);
});

test('a player who loses the connection while a chest opens gets the loot once', async () => {
  const run = await begin(NORMAL, ['orla']);
  const role = roleOf(guests[0]!);
  const str = run.bosses[0]!.row.id;
  await guests[0]!.order('clear,1');
  await pass(0.4, guests[0]!);
  const before = piecesOf(role);
  // The answer is awaited, so the chest is already open when the connection ends.
  await guests[0]!.ask(MsgId.C2S_344, { str });
  guests[0]!.leave();
  // The server has to drop the old player first, or the new login could overlap with the old
  // connection.
  await vi.waitFor(() => expect(role.player && players.has(role.player)).toBeFalsy());
  const orla = await Guest.connect();
  // The cleanup after the test needs the guest who is connected now.
  guests[0] = orla;
  await orla.ask(MsgId.C2S_35, { accountId: 'orla', token: issueToken('orla'), roleId: role.id });
  await pass(0.4, orla);
  expect([await openTwice(orla, str), await statesOf(orla), piecesOf(role)]).toEqual([
    [false, false],
    'open locked locked',
    before + 1,
  ]);
});

test('a chest on the map opens in a second', async () => {
  const run = await begin(NORMAL, ['bram']);
  const [bram] = guests as [Guest];
  await bram.order('clear,1');
  await pass(0.4, bram);
  const [chest] = run.chests.closed;
  const { x, y } = chest!.cellAt(Date.now());
  const gather = async () => (await bram.ask(MsgId.C2S_542, { str: chest!.id })).code === 0;
  await bram.order(`map,${NORMAL},${x},${y + 2}`);
  await pass(0.4, bram);
  await bram.ask(MsgId.C2S_541, { str: chest!.id });
  // Finishing right after starting is refused, as the chest takes 1000 ms to open.
  expect(await gather()).toBe(false);
  await bram.ask(MsgId.C2S_541, { str: chest!.id });
  await pass(1, bram);
  expect([await gather(), await gather(), await statesOf(bram)]).toEqual([true, false, 'open locked locked']);
});

test('in a heroic dungeon the chests are shared out one after the other', async () => {
  const run = await begin(HEROIC, ['ava', 'bram'], 5);
  const [ava, bram] = guests as [Guest, Guest];
  const ids = run.bosses.map(({ row }) => row.id);
  await ava.order('clear,2');
  await pass(0.4, ...guests);
  // Bram's second request meets an open chest. Ava's chest is ready, but both her requests are
  // refused while the first loot is being shared out.
  expect([await openTwice(bram, ids[0]!), await openTwice(ava, ids[1]!)]).toEqual([
    [true, false],
    [false, false],
  ]);
  expect([ava.all(MsgId.S2C_202).length, await statesOf(ava)]).toEqual([1, 'open ready locked']);
  await ava.order('clear,3');
  await pass(100, ...guests);
  expect(await statesOf(ava)).toBe('open ready ready');
  expect((await ava.ask(MsgId.C2S_345)).code).toBe(0);
  // Queued chests count as open at once, but they are shared out singly with a pause of five
  // seconds after each, so the messages for all bosses take a while.
  await pass(240, ...guests);
  expect([await statesOf(ava), ava.all(MsgId.S2C_213).length]).toEqual([ALL_OPEN, run.bosses.length]);
  expect([hearEnd.mock.lastCall, ava.all(MsgId.S2C_321).at(-1)!.boxCount]).toEqual([[run], 0]);
});

test('unopened chests are shared out before the dungeon closes', async () => {
  const run = await begin(HEROIC, ['ava', 'bram'], 5);
  const [ava] = guests as [Guest];
  await ava.order('clear,3');
  // A guest leads this team, so the chests aren't opened after a few seconds as they would be by a
  // simulated leader.
  await pass(30, ...guests);
  expect(await statesOf(ava)).toBe(ALL_READY);
  await pass(400, ...guests);
  expect([await statesOf(ava), ava.all(MsgId.S2C_213).length]).toEqual([ALL_OPEN, run.bosses.length]);
});

test.each([
  { end: 'the last boss has fallen', ready: ALL_READY, opened: ALL_OPEN },
  { end: 'the time is up', ready: 'ready ready', opened: 'open open' },
])('chests of a team with a leader stay closed until $end, and a simulated leader opens them', async (way) => {
  const run = await begin(HEROIC, ['ava'], 5, LED);
  const [ava] = guests as [Guest];
  await ava.order('clear,2');
  // Far longer than the three to six seconds that a simulated leader waits, so only the lock keeps
  // the chests closed.
  await pass(30, ava);
  expect([await statesOf(ava), (await ava.ask(MsgId.C2S_345)).code === 0]).toEqual([ALL_LOCKED, false]);
  if (way.end === 'the time is up') run.end = Date.now();
  else await ava.order('clear,3');
  await pass(1, ava);
  expect(await statesOf(ava)).toBe(way.ready);
  await pass(25, ava);
  expect(await statesOf(ava)).toBe(way.opened);
});

test("the last boss's second chest is free once a day, then needs a key, for each player", async () => {
  const codes: boolean[] = [];
  for (const _ of [1, 2]) {
    // The second round passes no accounts and reuses Orla, as the free opening is counted per
    // player and day.
    const run = await begin(HEROIC, guests.length ? [] : ['orla']);
    const [orla] = guests as [Guest];
    await orla.order('clear,3');
    await pass(0.4, orla);
    const str = [...run.region.beings].find(
      (one) => 'row' in one && (one.row as { id: string }).id === 'Cj50050102',
    )!.id;
    const open = async () => {
      await orla.ask(MsgId.C2S_541, { str });
      codes.push((await orla.ask(MsgId.C2S_542, { str })).code === 0);
    };
    const keys = bagsOf(roleOf(orla)).count(goods.twistedKey);
    // Bosses sometimes drop a key, and the first round leaves one over. Without this, the first
    // attempt of the second round could succeed.
    if (keys) bagsOf(roleOf(orla)).change((draft) => draft.take(goods.twistedKey, keys));
    await open();
    bagsOf(roleOf(orla)).give(goods.twistedKey);
    await open();
  }
  // First round: free, then refused despite the key, as the chest is hidden from those who have
  // opened it. Second round: refused without a key, then opened with one.
  expect(codes).toEqual([true, false, false, true]);
  expect(bagsOf(roleOf(guests[0]!)).count(goods.twistedKey)).toBe(0);
});
