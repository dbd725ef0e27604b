/*
 * Takes one player through a round of the spring feast's beast and into the next, with requests to
 * a running test world whose clock the tests move on. The tests share this world and need their
 * order: the first feeds the beast until it comes out, the second starts a visit, and the third
 * lets that visit end, uses up the others and jumps to the next round.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { spring } from '../../../../../src/commerce/events/feasts/spring.ts';
import { type Answers, MsgId } from '../../../../../src/net/message-proto.ts';
import { CHEERED, STARTLED } from '../../../../tables/dungeons/moves-village.ts';
import { DUMPLING, VISITS_PER_DAY } from '../../../../tables/feasts/beast.ts';
import { village } from '../../../../tables/feasts/village.ts';
import { hasBuff } from '../../../combat/buffs.ts';
import { bagsOf } from '../../../items/bags.ts';
import { setSvrTime, svrTime } from '../../../server/clock.ts';
import { mailsIn } from '../../../social/mail.ts';
import { findCharacter } from '../../../social/simulated-players.ts';
import { playedCharacters } from '../../../world/played-characters.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../../../world/testing/guest.ts';
import { beasts } from './beast.ts';
import { Cracker } from './cracker.ts';
import { Nian } from './nian.ts';
import { nextRound } from './rounds.ts';

let close: () => Promise<void>;
let ava: Guest;
const beast = beasts.get(spring)!;

const role = () => findCharacter(ava.id)!;
const codeOf = async (...request: Parameters<Guest['ask']>) => (await ava.ask(...request)).code;
const feed = (it = 1) => codeOf(MsgId.C2S_748, { it });
const enter = () => codeOf(MsgId.C2S_747);
const state = async () => (await ava.ask(MsgId.C2S_746)).body as Answers[746];
const held = () => bagsOf(role()).count(DUMPLING);
/**
 * Needs a running hunt: without one, region is undefined and this throws.
 */
const beings = () => [...beast.region!.beings];

beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
  await ava.order('feast,spring,begin');
  await pass(11, ava);
});
afterAll(async () => {
  // The last test moves the server's clock to another round, so it is set back here.
  setSvrTime(clock.now);
  await close();
});

test('the beast eats at most ten dumplings at a time until it is full, and comes out on time', async () => {
  await ava.order('beast');
  await ava.order('beast,80');
  expect([(await feed()) === 0, (await enter()) === 0]).toEqual([false, false]);
  await ava.order(`give,${DUMPLING},40`);
  // A request for 99 is cut to the ten of one meal, so 80 percent becomes 90, and 30 of the 40
  // dumplings are left.
  expect([await feed(99), held(), (await state()).donate]).toEqual([0, 30, 90]);
  expect([await feed(10), held(), (await state()).donate]).toEqual([0, 20, 100]);
  // A refused meal costs no dumplings. The remainder by 3 takes the number of the round out of
  // timeType; it is still 0 because even a full beast waits for the opening time.
  expect([(await feed()) === 0, held(), (await state()).timeType % 3]).toEqual([false, 20, 0]);
  await pass(11, ava);
  expect((await state()).timeType % 3).toBe(1);
});

test('firecrackers stun the beast, and double everybody’s damage', async () => {
  expect(await enter()).toBe(0);
  await pass(1, ava);
  const cracker = beings().find((one): one is Cracker => one instanceof Cracker)!;
  const self = playedCharacters.get(role())!;
  self.path = cracker.path;
  expect(await codeOf(MsgId.C2S_541, { str: cracker.id })).toBe(0);
  // Covers the 1000 ms that lighting takes, between the start and the end of gathering.
  await pass(1, ava);
  expect(await codeOf(MsgId.C2S_542, { str: cracker.id })).toBe(0);
  const nian = beings().find((one): one is Nian => one instanceof Nian)!;
  expect([hasBuff(nian, STARTLED), hasBuff(self, CHEERED)]).toEqual([true, true]);
});

test('a visit lasts three minutes, three are possible a day, and the ranking is rewarded once', async () => {
  await pass(181, ava);
  expect(ava.all(MsgId.S2C_751)).toHaveLength(1);
  await pass(21, ava);
  expect(role().place.mapId).not.toBe(village.id);
  const coins = bagsOf(role()).count(spring.currency);
  // Starts at 1 because the test before has already used one visit.
  for (let i = 1; i < VISITS_PER_DAY; i++) {
    expect(await enter()).toBe(0);
    await pass(1, ava);
    const nian = beings().find((one): one is Nian => one instanceof Nian)!;
    // Enters damage without a fight. Rewards are rounded up: at level 10, for example, 5000 of the
    // full 18,000 damage would give 4 of 12 coins.
    nian.fight.harmBy.set(playedCharacters.get(role())!, 5000);
    await pass(1, ava);
    await ava.ask(MsgId.C2S_214, { str: village.id });
    await pass(1, ava);
  }
  expect((await enter()) === 0).toBe(false);
  // A player who leaves early gets the rewards, but the result isn't shown on the next map.
  expect(ava.all(MsgId.S2C_751).map(({ harm }) => harm)).toEqual([0]);
  expect(bagsOf(role()).count(spring.currency)).toBeGreaterThan(coins);
  const letters = () => mailsIn(role(), 1).filter(({ sender }) => sender === 'The Last Doors').length;
  const before = letters();
  // At the next opening the old round is past its closing time, so the next step of the world
  // first ends it and mails the rewards, then starts the new round.
  setSvrTime(nextRound(svrTime()).opens);
  await pass(1, ava);
  expect(letters()).toBe(before + 1);
  // Food from the last round doesn't count.
  expect(await state()).toMatchObject({ nianshouHp: 100, donate: 97 });
  await pass(5, ava);
  expect(letters()).toBe(before + 1);
});
