/*
 * Plays the valley through the requests of a guest, and checks the answers and the pushed
 * messages. The tests share one world and one guest and depend on their order: each has to leave
 * the guest out of the queue and out of battle, or the next sign-up fails. GM commands shorten the
 * battles, while pass, clock and setSvrTime move the time. The offline test replaces the guest by
 * a new connection of the same character, which the last test goes on using.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { issueToken } from '../../login/accounts.ts';
import { setSvrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { players } from '../../server/player.ts';
import { clock, ENTRY, Guest, MAP, openWorld, pass } from '../../world/testing/guest.ts';
import { VALLEY_MAP } from './battle.ts';

let close: () => Promise<void>;
let guest: Guest;

beforeAll(async () => {
  close = await openWorld();
  guest = await Guest.enter('champion', ENTRY);
});
// The last test moves the server time beyond the end of the week, so it is put back here.
afterAll(async () => {
  await close();
  setSvrTime(Date.now());
});

const signUp = () => guest.ask(MsgId.C2S_1147, { partnerIds: [] });
const standing = async () => (await guest.ask(MsgId.C2S_1146)).body as Answers[1146];

/** Signs up and waits until the player stands in the camp. */
async function join(): Promise<void> {
  expect((await signUp()).code).toBe(0);
  // The command is needed twice, once to gather the fighters and once to get past the ready check.
  for (const _ of ['all are there', 'all are ready']) {
    await guest.order('battle,start');
    await pass(0.4, guest);
  }
  expect(guest.all(MsgId.S2C_37).at(-1)).toMatchObject({ mapId: VALLEY_MAP });
}

test('players who cannot enter the valley are told why', async () => {
  // Collects the codes of four sign-ups. Each obstacle is removed before the next one is set up,
  // so every code has a single cause.
  const refusals: number[] = [];
  const ask = async () => refusals.push((await signUp()).code);
  await guest.order('battle,phase,1');
  await ask();
  await guest.order('battle,phase,3');
  await guest.order('setlv,39');
  await ask();
  await guest.order('setlv,60');
  await guest.order('run,f1001');
  await pass(0.4, guest);
  await ask();
  await guest.ask(MsgId.C2S_214, { str: 'f1001' });
  await pass(0.4, guest);
  await ask();
  // A character can't go AFK while a battle is being prepared, because nobody could confirm the ready check.
  expect((await guest.ask(MsgId.C2S_402, { it: 0 })).code).toBe(11587);
  // While waiting for a battle, the character can't enter anything else.
  await guest.ask(MsgId.C2S_1154);
  // The codes belong to phase 1, level 39, the stay in f1001, and the sign-up after leaving it.
  expect(refusals).toEqual([11951, 11950, 11953, 0]);
});

test('a player who declines the ready check stays where he is and gets no more messages about it', async () => {
  await signUp();
  await guest.order('battle,start');
  // In the first test this message withdraws a waiting sign-up. Here the ready check is already
  // running, so it declines.
  await guest.ask(MsgId.C2S_1154);
  await pass(0.4, guest);
  expect((await guest.ask(MsgId.C2S_1146)).body).toMatchObject({ match: 0 });
  // Waits long enough for a late message about the ready check to show up.
  await pass(30, guest);
  expect(guest.all(MsgId.S2C_1158)).toEqual([]);
  expect(guest.all(MsgId.S2C_37).map(({ mapId }) => mapId)).not.toContain(VALLEY_MAP);
});

test('a player who ignores the ready check leaves the queue', async () => {
  await signUp();
  // No command hurries the match, so this time has to cover both the queue and the unanswered
  // ready check.
  await pass(60, guest);
  expect(guest.all(MsgId.S2C_1158).at(-1)).toMatchObject({ it: 1 });
  expect((await guest.ask(MsgId.C2S_1146)).body).toMatchObject({ match: 0 });
});

test('leaving a battle early counts as a defeat and blocks the next sign-up for a while', async () => {
  await join();
  const { redlist, bluelist } = guest.all(MsgId.S2C_1150).at(-1)!;
  expect([redlist.length, bluelist.length]).toEqual([15, 15]);
  await pass(70, guest);
  const callers = guest.all(MsgId.S2C_352).filter(({ type }) => type === CHANNEL_TAG.BATTLEFRONT);
  // The guest may be on either side, so its list is found by its own id.
  const side = [redlist, bluelist].find((list) => list.some(({ playerMsg }) => playerMsg?.id === guest.id))!;
  // Everyone who calls in the battle channel must be on the guest's side, but not every fighter
  // has to call.
  expect(side.map(({ playerMsg }) => playerMsg?.id)).toEqual(
    expect.arrayContaining(callers.map(({ senderId }) => senderId)),
  );
  await guest.ask(MsgId.C2S_214, { str: VALLEY_MAP });
  await pass(0.4, guest);
  expect(guest.all(MsgId.S2C_37).at(-1)).toMatchObject({ mapId: MAP });
  // Whoever leaves early gets no result message; the defeat only appears in the log.
  expect(guest.all(MsgId.S2C_1157)).toEqual([]);
  const { logInfoList } = (await guest.ask(MsgId.C2S_1152)).body as Answers[1152];
  expect(logInfoList).toMatchObject([{ type: 2, honor: 0, isNegative: 1 }]);
  expect((await signUp()).code).toBe(11952);
  // Ten minutes outlast the block behind code 11952. Phase 3 is set again because sign-ups are
  // refused in phase 1.
  clock.now += 10 * 60_000;
  await guest.order('battle,phase,3');
  expect((await signUp()).code).toBe(0);
  await guest.ask(MsgId.C2S_1154);
});

test('players who are stuck return to their camp, and dead ones wait until they revive', async () => {
  await join();
  const places = () => guest.all(MsgId.S2C_37);
  const camp = places().at(-1)!;
  // Asks to be freed, then lets the world run so that the new place has arrived before it is
  // compared.
  const solve = async () => {
    const { code } = await guest.ask(MsgId.C2S_22, { type: 9 });
    await pass(0, guest);
    return code;
  };
  expect(await solve()).toBe(0);
  await guest.order('die');
  await pass(5, guest);
  expect(await solve()).toBe(10130);
  await pass(4.4, guest);
  expect(await solve()).toBe(0);
  // Each return must lead to exactly the place where the guest stood on joining.
  expect(places().slice(-3)).toEqual([camp, camp, camp]);
  // Ends the battle by points, so that the next test can sign up again.
  await guest.order('battle,red,1600');
  await pass(80, guest);
});

test('a player who was offline at the end of a battle gets the result when he comes back', async () => {
  await join();
  guest.leave();
  // The connection closes with a delay. Without this wait, the battle could end while the
  // character still counts as online.
  await vi.waitFor(() => expect([...players].filter(({ role }) => role.id === guest.id)).toEqual([]));
  // Somebody has to stay online to give commands and pass the time.
  const rival = await Guest.enter('rival', ENTRY);
  await pass(70, rival);
  await rival.order('battle,red,1600');
  await pass(2, rival);
  // The id is kept because the next line replaces the guest.
  const { id } = guest;
  guest = await Guest.connect();
  await guest.ask(MsgId.C2S_35, { accountId: 'champion', token: issueToken('champion'), roleId: id });
  await pass(0, guest);
  expect(guest.all(MsgId.S2C_1157)).toMatchObject([{ type: 1, honor: 0, points: 0, score: { it1: 1600 } }]);
});

test('the player with the most kills gets the highest rank and its chests in the next week', async () => {
  await guest.order('battle,kills,9999');
  // Kills bring no rank during the running week, only after its end.
  expect((await standing()).currJunXian).toBe('');
  setSvrTime(endOfWeek() + 1000);
  expect((await standing()).currJunXian).toBe('junxian_1');
  const news = () => guest.ask(MsgId.C2S_1192);
  expect(await news()).toMatchObject({ code: 0, body: { strValue: 'junxian_1', intValue: 1 } });
  // The news of a rank is told once, so a second request fails.
  expect((await news()).code).toBeGreaterThan(0);
  const letters = guest.all(MsgId.S2C_156).flatMap(({ list }) => list);
  expect(letters.find(({ title }) => title === 'Your military rank')).toMatchObject({ isHaveAttach: 1 });
});
