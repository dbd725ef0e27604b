/*
 * Checks the realm's rankings through the messages that a client sends, in one world that both
 * tests share. Results go straight to `clears`, as if a run had just ended, and `onDay` moves the
 * clock. The order of the tests matters: the second ends the week, and the ranking never goes back
 * to an earlier time.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DAY, MINUTE } from '../../../../src/core/time/time-display.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { setSvrTime } from '../../server/clock.ts';
import { endOfWeek } from '../../server/days.ts';
import { mailsIn, type StoredMail } from '../../social/mail.ts';
import { accountCharacters } from '../../social/simulated-players.ts';
import { ENTRY, Guest, openWorld } from '../../world/testing/guest.ts';
import { clears } from '../realm/clears.ts';
import { dungeonOfWeek } from './standings.ts';

let close: () => Promise<void>;
let ava: Guest;
beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
  // These two leave at once, so their characters exist but are offline when the rewards are sent.
  for (const account of ['bram', 'smith']) (await Guest.enter(account, ENTRY)).leave();
});
afterAll(async () => {
  await close();
  setSvrTime(Date.now());
});

const roleOf = (name: string): Role => accountCharacters().find(({ record }) => record.name.endsWith(`.${name}`))!;

const isReward = ({ title }: StoredMail) => title === 'Your week on the stairs';

const climb = (mapId: string, floor: number, minutes: number, ...names: string[]) =>
  clears.tell({ mapId, floor, isChallenge: false, time: minutes * MINUTE, party: names.map(roleOf) });

/** Sets the clock to a number of days after the beginning of the week. */
const onDay = (day: number) => setSvrTime(endOfWeek(start) - (7 - day) * DAY);
/**
 * Read only once, so that `onDay` still counts from the same week after the clock has been moved.
 */
const start = Date.now();

const ask = async <Answer>(asked: Promise<{ body: unknown }>): Promise<Answer> => (await asked).body as Answer;
const rankingIn = (mapId: string) => ask<Answers[804]>(ava.ask(MsgId.C2S_804, { str: mapId }));
const week = () => ask<Answers[805]>(ava.ask(MsgId.C2S_805));

test('teams are ranked by floor, then by time, and simulated ones get higher during the week', async () => {
  onDay(1.5);
  const before = (await rankingIn('f3001')).DreamRankPlayer;
  climb('f3001', 20, 9, 'Ava', 'Bram');
  // The same two with a slower time, so their 9 minutes stay. Ava alone counts as another team.
  climb('f3001', 20, 12, 'Ava', 'Bram');
  climb('f3001', 20, 10, 'Ava');
  onDay(6.99);
  const { DreamRankPlayer: all, myRank } = await rankingIn('f3001');
  expect(all.slice(0, 2).map(({ times, playerInfo }) => [times / MINUTE, playerInfo.length])).toEqual([
    [9, 2],
    [10, 1],
  ]);
  expect(myRank).toBe(1);
  // A floor weighs as much as a day, far more than these runs last, so one number sorts by floor
  // first and then by time.
  const results = all.map(({ floor, times }) => floor * DAY - times);
  expect(results).toEqual([...results].sort((a, b) => b - a));
  const strangers = all.slice(2);
  expect(strangers.length).toBeGreaterThan(8);
  expect(strangers[0]!.floor).toBeGreaterThan(before[0]!.floor);
  for (const { playerInfo } of strangers) expect(playerInfo.map(({ lv }) => lv)).toEqual(Array(5).fill(60));
});

test('the week’s rewards are sent once, also to offline players, and the ranking starts again', async () => {
  const mapId = dungeonOfWeek();
  onDay(5);
  climb(mapId, 20, 1, 'Ava', 'Bram');
  // Keyed by the mail's id: a mail found again on a later day counts once, but a second reward
  // would add an entry.
  const rewards = new Map<string, [name: string, counts: number[]]>();
  expect(await week()).toMatchObject({ mapId, curRanking: 1, curRank: 1, curWeekCeng: 20, lastRanking: 0 });
  // Day 7 ends the week, and going back to day 3 and on again must not pay twice. By day 20
  // another week has ended, in which nobody here climbed.
  for (const day of [7, 3, 7, 20]) {
    onDay(day);
    expect(await week()).toMatchObject({ curRanking: 0, lastRanking: day < 20 ? 1 : 0 });
    for (const name of ['Ava', 'Bram', 'Tubal'])
      for (const { id, items } of mailsIn(roleOf(name), 1).filter(isReward))
        rewards.set(id, [name, items.map(({ count }) => count)]);
  }
  expect([...rewards.values()]).toEqual([
    ['Ava', [120, 6, 24_000]],
    ['Bram', [120, 6, 24_000]],
  ]);
});
