/*
 * Plays dungeon runs from start to end through guests in one test world, and checks both the
 * messages they receive and the state that the server holds. A run begins with a guest's own
 * request or with a direct call of startRun, which lets a test choose the party. After an action
 * the tests let a short time pass, then read the newest message of a kind or look up the run by
 * role. They share the world and reuse accounts, so guests are outside and disconnected when a
 * test ends.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { issueToken } from '../../login/accounts.ts';
import { players } from '../../server/player.ts';
import { ENTRY, Guest, MAP, openWorld, pass } from '../../world/testing/guest.ts';
import { runOf, soloParty, startRun } from './runs.ts';

const BARROW = 'f1001';
const HEROIC = 'f2001';
/**
 * Guests enter the world here, so this is also where a player must stand after a run.
 */
const OUTSIDE = { mapId: MAP, ...ENTRY };

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
});
afterAll(() => close());

/**
 * Works only while the guest is online: a character that isn't among the players gives no match,
 * and reading `.role` then fails.
 */
const roleOf = ({ id }: Guest): Role => [...players].find(({ role }) => role.id === id)!.role;

async function arrive(account: string, lv = 30): Promise<Guest> {
  const guest = await Guest.enter(account, ENTRY);
  await guest.order(`setlv,${lv}`);
  await pass(0.4, guest);
  return guest;
}

const placeOf = (guest: Guest) => guest.all(MsgId.S2C_37).at(-1);

test('a dungeon can be entered, cleared and left, and has its loot once a day', async () => {
  const ava = await arrive('ava', 15);
  const go = async (str: string) => (await ava.ask(MsgId.C2S_319, { str })).body as { it1: number; it2: number };
  const chests: number[] = [];
  for (const round of [1, 2]) {
    await ava.ask(MsgId.C2S_209, { str: BARROW });
    await pass(0.4, ava);
    expect(placeOf(ava)).toMatchObject({ mapId: BARROW });
    const run = runOf(roleOf(ava))!;
    for (const [i, boss] of run.bosses.entries()) {
      // Monsters in front of the boss come first.
      expect(await go(boss.row.id)).not.toMatchObject({ it1: boss.cellAt(0).x, it2: boss.cellAt(0).y });
      // The order counts bosses from 1, the loop from 0.
      await ava.order(`clear,${i + 1}`);
      await pass(0.4, ava);
      const deaths = ava
        .all(MsgId.S2C_321)
        .at(-1)!
        .bossInfo.map(({ death }) => death);
      // With three bosses, the expected lists are [1, 0, 0], [1, 1, 0] and [1, 1, 1] in turn.
      expect(deaths).toEqual(run.bosses.map((_, number) => Number(number <= i)));
    }
    chests.push(((await ava.ask(MsgId.C2S_343)).body as Answers[343]).boxes.length);
    // The guest keeps the messages of both rounds, so their total equals the round number.
    expect(ava.all(MsgId.S2C_318)).toHaveLength(round);
    expect((await ava.ask(MsgId.C2S_341, { str: BARROW })).body).toMatchObject({ it: round });
    await ava.ask(MsgId.C2S_214, { str: BARROW });
    await pass(0.4, ava);
    expect([placeOf(ava), runOf(roleOf(ava))]).toMatchObject([OUTSIDE, undefined]);
  }
  // Both victories were counted above, but the second one on the same day finds no chests.
  expect(chests).toEqual([3, 0]);
  ava.leave();
});

test('teams in the same dungeon don’t see each other, nor each other’s chat', async () => {
  const guests = await Promise.all(['ava', 'bram', 'orla'].map((account) => arrive(account)));
  const [ava, bram, orla] = guests as [Guest, Guest, Guest];
  // Only the list of players is replaced, so ava stays the leader of the party.
  startRun({ ...soloParty(roleOf(ava), BARROW), players: [roleOf(ava), roleOf(bram)] });
  startRun(soloParty(roleOf(orla), BARROW));
  await pass(0.4, ...guests);
  await ava.ask(MsgId.C2S_351, { type: CHANNEL_TAG.CURRENT, msg: 'Ready?' });
  await pass(0.4, ...guests);
  const seen = (guest: Guest) =>
    guest
      .all(MsgId.S2C_320)
      .at(-1)
      ?.players.map(({ playerMsg }) => playerMsg!.id);
  const hears = (guest: Guest) => guest.all(MsgId.S2C_352).some(({ msg }) => msg === 'Ready?');
  // Orla never got this message, so the result is undefined and not an empty list.
  expect([seen(bram), seen(orla)]).toEqual([[ava.id, bram.id], undefined]);
  expect(guests.map(hears)).toEqual([true, true, false]);
  for (const guest of guests) {
    await guest.ask(MsgId.C2S_214, { str: BARROW });
    guest.leave();
  }
});

test('all members pay for a heroic dungeon, or nobody does; the first entry of the day is free', async () => {
  const guests = await Promise.all(['ava', 'bram'].map((account) => arrive(account)));
  const roles = guests.map(roleOf) as [Role, Role];
  const party = { ...soloParty(roles[0], HEROIC), players: roles };
  const tickets = () => roles.map((role) => bagsOf(role).count(goods.dungeonTicket));
  startRun(party);
  expect(tickets()).toEqual([0, 0]);
  bagsOf(roles[0]).give(goods.dungeonTicket, 1);
  // The price is taken before a run is opened, so this failure leaves ava her ticket and doesn't
  // touch the run from before.
  expect(() => startRun(party)).toThrow();
  expect(tickets()).toEqual([1, 0]);
  bagsOf(roles[1]).give(goods.dungeonTicket, 3);
  startRun(party);
  // Ava has paid 1 of 1 ticket, and bram 1 of 3.
  expect(tickets()).toEqual([0, 2]);
  for (const guest of guests) {
    await guest.ask(MsgId.C2S_214, { str: HEROIC });
    guest.leave();
  }
});

/**
 * Waits until the server has dropped the player, so that the time that follows counts as absence.
 * The account is fixed, so this suits only guests who came as ava.
 */
const lose = async (guest: Guest) => {
  guest.leave();
  await vi.waitFor(() => expect([...players].some(({ account }) => account?.id === 'ava')).toBe(false));
};

/**
 * A new page goes through the login and two more requests. A page that is still open sends a
 * single request, with a new token and the id of the character it had.
 */
async function comeBack(roleId: string, isNewPage: boolean): Promise<Guest> {
  const guest = await Guest.connect();
  if (isNewPage) {
    await guest.logIn('ava');
    await guest.ask(MsgId.C2S_23);
    await guest.ask(MsgId.C2S_7);
  } else await guest.ask(MsgId.C2S_35, { accountId: 'ava', token: issueToken('ava'), roleId });
  await pass(0.4, guest);
  return guest;
}

// The first two columns fill the title. Then come the seconds of absence, the orders given before
// the loss, and whether the player should still be inside. During the run, 10 seconds are fine and
// 310 are too many; after the last boss, 130 are already too many.
test.each([
  ['in a fight', 'comes back', 10, [], true],
  ['dead', 'reloads the page', 10, ['attr,me,death,1'], true],
  ['after the last boss', 'comes back', 10, ['clear,3'], true],
  ['for too long', 'comes back', 310, [], false],
  ['after the run', 'reloads the page', 130, ['clear,3'], false],
])('a player who loses the connection %s and %s is back in the dungeon, or outside with a reason', async (...loss) => {
  const [, way, seconds, orders, isInside] = loss;
  const before = await arrive('ava');
  // This object is read again after the return, so the test relies on the server keeping it for
  // the character.
  const role = roleOf(before);
  startRun(soloParty(role, BARROW));
  await pass(0.4, before);
  for (const order of orders) await before.order(order);
  await pass(0.4, before);
  await lose(before);
  await pass(seconds);
  const after = await comeBack(before.id, way === 'reloads the page');
  // A player who is still inside gets no message about it; one who was put outside gets exactly
  // one.
  expect([role.place.mapId, !!runOf(role), after.all(MsgId.S2C_20).length]).toEqual(
    isInside ? [BARROW, true, 0] : [MAP, false, 1],
  );
  await after.ask(MsgId.C2S_214, { str: BARROW });
  await pass(0.4, after);
  after.leave();
});

test('a run ends without a victory when the time is up', async () => {
  const ava = await arrive('ava');
  startRun(soloParty(roleOf(ava), BARROW));
  const run = runOf(roleOf(ava))!;
  await pass(0.4, ava);
  // Shortens the run to 10 seconds, so that the wait of 12 seconds goes past its end.
  run.end = run.start + 10_000;
  await pass(12, ava);
  expect(ava.all(MsgId.S2C_318)).toMatchObject([{ timeout: 1 }]);
  // The guest doesn't ask to leave here: the server has to move the player out by itself.
  await pass(30, ava);
  expect([placeOf(ava), runOf(roleOf(ava))]).toMatchObject([OUTSIDE, undefined]);
  ava.leave();
});
