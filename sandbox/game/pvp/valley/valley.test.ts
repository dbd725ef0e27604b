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
afterAll(async () => {
  await close();
  setSvrTime(Date.now());
});

const signUp = () => guest.ask(MsgId.C2S_1147, { partnerIds: [] });
const standing = async () => (await guest.ask(MsgId.C2S_1146)).body as Answers[1146];

/** Signs up, and stands in his camp. */
async function join(): Promise<void> {
  expect((await signUp()).code).toBe(0);
  for (const _ of ['all are there', 'all are ready']) {
    await guest.order('battle,start');
    await pass(0.4, guest);
  }
  expect(guest.all(MsgId.S2C_37).at(-1)).toMatchObject({ mapId: VALLEY_MAP });
}

test('whoever may not go into the valley reads why', async () => {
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
  // Nobody could be ready for whoever is left to himself.
  expect((await guest.ask(MsgId.C2S_402, { it: 0 })).code).toBe(11587);
  // He can't be elsewhere, and wait.
  await guest.ask(MsgId.C2S_1154);
  expect(refusals).toEqual([11951, 11950, 11953, 0]);
});

test('whoever thinks better of it when he is called stays where he is, and hears no more of it', async () => {
  await signUp();
  await guest.order('battle,start');
  await guest.ask(MsgId.C2S_1154);
  await pass(0.4, guest);
  expect((await guest.ask(MsgId.C2S_1146)).body).toMatchObject({ match: 0 });
  await pass(30, guest);
  expect(guest.all(MsgId.S2C_1158)).toEqual([]);
  expect(guest.all(MsgId.S2C_37).map(({ mapId }) => mapId)).not.toContain(VALLEY_MAP);
});

test('whoever lets the call pass waits no more', async () => {
  await signUp();
  await pass(60, guest);
  expect(guest.all(MsgId.S2C_1158).at(-1)).toMatchObject({ it: 1 });
  expect((await guest.ask(MsgId.C2S_1146)).body).toMatchObject({ match: 0 });
});

test('whoever leaves early has lost, and has to wait', async () => {
  await join();
  const { redlist, bluelist } = guest.all(MsgId.S2C_1150).at(-1)!;
  expect([redlist.length, bluelist.length]).toEqual([15, 15]);
  await pass(70, guest);
  const callers = guest.all(MsgId.S2C_352).filter(({ type }) => type === CHANNEL_TAG.BATTLEFRONT);
  const side = [redlist, bluelist].find((list) => list.some(({ playerMsg }) => playerMsg?.id === guest.id))!;
  expect(side.map(({ playerMsg }) => playerMsg?.id)).toEqual(
    expect.arrayContaining(callers.map(({ senderId }) => senderId)),
  );
  await guest.ask(MsgId.C2S_214, { str: VALLEY_MAP });
  await pass(0.4, guest);
  expect(guest.all(MsgId.S2C_37).at(-1)).toMatchObject({ mapId: MAP });
  expect(guest.all(MsgId.S2C_1157)).toEqual([]);
  const { logInfoList } = (await guest.ask(MsgId.C2S_1152)).body as Answers[1152];
  expect(logInfoList).toMatchObject([{ type: 2, honor: 0, isNegative: 1 }]);
  expect((await signUp()).code).toBe(11952);
  clock.now += 10 * 60_000;
  await guest.order('battle,phase,3');
  expect((await signUp()).code).toBe(0);
  await guest.ask(MsgId.C2S_1154);
});

test('whoever is stuck comes back to his camp, and who has fallen waits for his time', async () => {
  await join();
  const places = () => guest.all(MsgId.S2C_37);
  const camp = places().at(-1)!;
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
  expect(places().slice(-3)).toEqual([camp, camp, camp]);
  await guest.order('battle,red,1600');
  await pass(80, guest);
});

test('whoever is cut off when a battle ends reads how it went as soon as he is back', async () => {
  await join();
  guest.leave();
  await vi.waitFor(() => expect([...players].filter(({ role }) => role.id === guest.id)).toEqual([]));
  const rival = await Guest.enter('rival', ENTRY);
  await pass(70, rival);
  await rival.order('battle,red,1600');
  await pass(2, rival);
  const { id } = guest;
  guest = await Guest.connect();
  await guest.ask(MsgId.C2S_35, { accountId: 'champion', token: issueToken('champion'), roleId: id });
  await pass(0, guest);
  expect(guest.all(MsgId.S2C_1157)).toMatchObject([{ type: 1, honor: 0, points: 0, score: { it1: 1600 } }]);
});

test('who has felled most of all has the highest rank in the next week, and its chests', async () => {
  await guest.order('battle,kills,9999');
  expect((await standing()).currJunXian).toBe('');
  setSvrTime(endOfWeek() + 1000);
  expect((await standing()).currJunXian).toBe('junxian_1');
  const news = () => guest.ask(MsgId.C2S_1192);
  expect(await news()).toMatchObject({ code: 0, body: { strValue: 'junxian_1', intValue: 1 } });
  expect((await news()).code).toBeGreaterThan(0);
  const letters = guest.all(MsgId.S2C_156).flatMap(({ list }) => list);
  expect(letters.find(({ title }) => title === 'Your military rank')).toMatchObject({ isHaveAttach: 1 });
});
