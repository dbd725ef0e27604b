/*
 * Plays fights through a running world that is opened once, so the tests share its monsters and
 * characters. Guests enter by account, send requests and let time pass in seconds; the tests then
 * compare the answer to the caster with the messages pushed to onlookers. Level, power and place
 * are set with chat-like orders before the casts that depend on them. Each test makes its guests
 * leave at the end, since later tests enter with some of the same accounts.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Attack_Result, SkillStatus, VOCATION } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type Answers, MsgId, type RequestBody } from '../../../src/net/message-proto.ts';
import { issueToken } from '../login/accounts.ts';
import { ENTRY, Guest, inPixels, openWorld, pass } from '../world/testing/guest.ts';
import { Adventurer } from './adventurer.ts';

let close: () => Promise<void>;
beforeAll(async () => {
  close = await openWorld();
  // Simulated players leave the monsters to the test.
  vi.spyOn(Adventurer.prototype as unknown as { act: () => boolean }, 'act').mockReturnValue(false);
});
afterAll(() => close());

const { Normal, StartSing, EndSing } = SkillStatus;
const GROUND = { x: 34, y: 18 };

/** Brings a character with ranged skills to the monsters called hoppers. */
async function meet(account: string): Promise<{ guest: Guest; hopper: Answers[17]['list'][number] }> {
  // The 20 seconds pass before the creatures are read. With no living hopper the result would be
  // undefined, and the tests would fail as soon as they read its id.
  const guest = await Guest.enter(account, GROUND);
  await pass(20, guest);
  const alive = guest.creatures().filter(({ tempId, death }) => tempId === 'M100001' && !death);
  return { guest, hopper: alive.at(-1)! };
}

/** Creates a character for the account. */
async function createCharacter(accountId: string, vocation: number): Promise<void> {
  // The login has to come before the creation. The guest leaves at the end because the same
  // account enters again through meet.
  const guest = await Guest.connect();
  await guest.ask(MsgId.C2S_1, { accountId, token: issueToken(accountId) });
  await guest.ask(MsgId.C2S_2, { name: 'Pia', race: 1, vocation });
  guest.leave();
}

/**
 * The body is spread last, so a test can replace the default phase, as the tests for spells do
 * with StartSing and EndSing.
 */
const cast = (guest: Guest, body: RequestBody<111>) => guest.ask(MsgId.C2S_111, { startSing: Normal, ...body });

/**
 * Entries without an id count as the guest's own. The newest value wins; it is undefined if the
 * attribute was never sent.
 */
const attribute = (guest: Guest, key: number) =>
  guest
    .all(MsgId.S2C_11)
    .filter(({ id }) => !id || id === guest.id)
    .flatMap(({ attrs }) => attrs)
    .findLast((one) => Number(one.key) === key)?.value;

test('a hopper fights back and brings experience and gold; others see the same fight', async () => {
  const { guest: orla, hopper } = await meet('orla');
  const bram = await Guest.enter('bram', { x: 34, y: 20 });
  await orla.order('setlv,1');
  await pass(0.2, orla, bram);
  const answers: Answers[111][] = [];
  // Before the first cast there is no answer, so the loop runs at least once. It ends with the
  // answer in which the hopper dies.
  while (answers.at(-1)?.actors[0]?.death !== 1) {
    const { code, body } = await cast(orla, { skillId: '50000001', targetId: hopper.id });
    expect(code).toBe(0);
    answers.push(body as Answers[111]);
    await pass(1.6, orla, bram);
  }
  const seen = bram.all(MsgId.S2C_111);
  // The health left after each blow serves as the fingerprint of a fight: equal lists mean that
  // the onlooker saw the same blows in the same order.
  const blows = (id: string, list = seen) => list.filter((one) => one.id === id).map(({ actors }) => actors[0]!.curHp);
  expect(blows(orla.id)).toEqual(blows(orla.id, answers));
  expect(blows(hopper.id!).length).toBeGreaterThan(0);
  // The caster learns the result from the answer alone; a push as well would show each blow twice.
  expect(orla.all(MsgId.S2C_111).filter(({ id }) => id === orla.id)).toEqual([]);
  expect(answers.at(-1)!.actors).toMatchObject([{ curHp: 0, monsterExp: 10 }]);
  // The experience is worked out for each watcher. Bram did no damage, so his copy of the deadly
  // blow says 0 where Orla's says 10.
  expect(seen.findLast(({ id }) => id === orla.id)!.actors).toMatchObject([{ curHp: 0, monsterExp: 0 }]);
  expect([NET_ATT.net_exp, NET_ATT.net_bind_money].map((key) => attribute(orla, key))).toEqual(['10', '48004']);
  for (const guest of [orla, bram]) guest.leave();
});

test('requests of a manipulated client change nothing', async () => {
  const [{ guest: ava, hopper }, bram] = [await meet('ava'), await Guest.enter('bram', GROUND)];
  await ava.order('setlv,12');
  await pass(0.2, ava, bram);
  const shoot = (skillId: string, targetId = hopper.id, more: RequestBody<111> = {}) =>
    cast(ava, { skillId, targetId, ...more }).then(({ code }) => code);
  const [DEAD, UNKNOWN, RESTING, POOR, NOBODY, WRONG_TIME, BROKEN_OFF, NO_SLOT] = [
    10120, 10121, 10122, 10123, 10124, 10125, 10126, 10128,
  ];
  expect(await shoot('10001001')).toBe(UNKNOWN);
  expect(await shoot('nonsense')).toBe(UNKNOWN);
  expect(await shoot('50000001', bram.id)).toBe(NOBODY);
  expect(await shoot('50000001', 'm0')).toBe(NOBODY);
  // No cast has been started here, so neither a middle phase nor an end can be accepted, and each
  // has its own code.
  expect(await shoot('50003001', hopper.id, { startSing: SkillStatus.InterSing })).toBe(WRONG_TIME);
  expect(await shoot('50003001', hopper.id, { startSing: EndSing })).toBe(BROKEN_OFF);
  await ava.order('attr,me,currMp,0');
  expect(await shoot('50001001')).toBe(POOR);
  await ava.order('attr,me,currMp,100');

  // The server ignores the positions in the client's request.
  const nonsense = { selfX: Number.NaN, targetX: Number.POSITIVE_INFINITY, releaseY: -1e300, castingTime: -1, dir: -9 };
  expect(await shoot('50001001', hopper.id, { ...nonsense, mapId: 'm1002' })).toBe(0);
  // The cast just before was accepted, so the same skill has to rest, and so does another one that
  // was not used yet.
  expect(await shoot('50001001')).toBe(RESTING);
  expect(await shoot('50002001')).toBe(RESTING);
  await ava.order('map,m1001,18,17');
  await pass(0.2, ava);
  expect(await shoot('50000001')).toBe(NOBODY);
  await ava.order('die');
  expect(await shoot('50000001')).toBe(DEAD);
  const put = (index: number, skillId: string) => ava.ask(MsgId.C2S_186, { index, skillId }).then(({ code }) => code);
  // Slots -1 and 10 lie outside the bar; slot 0 exists, but this skill is refused there.
  expect([await put(-1, '50001'), await put(10, '50001'), await put(0, '10001')]).toEqual(Array(3).fill(NO_SLOT));

  await pass(0.2, bram);
  const seen = bram.all(MsgId.S2C_111).filter(({ id }) => id === ava.id);
  // Of all the requests above only one was accepted, and refused ones must not reach onlookers.
  expect(seen).toHaveLength(1);
  // NaN fails both comparisons, infinity the upper one and a casting time of -1 the lower one, so
  // none of the sent values could slip through.
  expect([seen[0]!.targetX, seen[0]!.releaseY, seen[0]!.castingTime].every((value) => value >= 0 && value < 1e5)).toBe(
    true,
  );
  await ava.order('relive');
  await pass(0.2, ava);
  for (const guest of [ava, bram]) guest.leave();
});

// Columns: milliseconds between start and end, cells walked meanwhile, and targets hit. Walking
// breaks the spell even when the wait is long enough.
test.each([
  ['in time', 1500, 0, 1],
  ['too early', 1000, 0, 0],
  ['after a walk', 1500, 3, 0],
])('a spell that ends %s', async (_, ms, steps, hits) => {
  await createCharacter('gmpia', VOCATION.PRIEST);
  const { guest: priest, hopper } = await meet('gmpia');
  const wish = { skillId: '30001001', targetId: hopper.id };
  expect(await cast(priest, { ...wish, startSing: StartSing })).toMatchObject({ code: 0, body: { actors: [] } });
  if (steps) await priest.walk(inPixels(GROUND), inPixels({ x: GROUND.x, y: GROUND.y + steps }));
  await pass(ms / 1000, priest);
  const { body } = await cast(priest, { ...wish, startSing: EndSing });
  // A refused end may come without a body, which counts as no hit.
  expect((body as Answers[111] | undefined)?.actors.length ?? 0).toBe(hits);
  priest.leave();
});

test('dead players are offered ways to revive, each with its own delay', async () => {
  const orla = await Guest.enter('orla', ENTRY);
  const reviveBy = (type: number) => orla.ask(MsgId.C2S_22, { type }).then(({ code }) => code);
  const fall = async (seconds: number) => {
    await orla.order('die');
    await pass(seconds, orla);
  };
  await orla.order('setlv,1');
  await fall(0.4);
  expect(orla.all(MsgId.S2C_22).at(-1)).toMatchObject({
    type: 0,
    ways: [
      { type: 2, wait: 10_000, auto: 0, count: 5 },
      { type: 3, wait: 3000, auto: 60_000 },
    ],
  });
  // Only 0.4 seconds have passed, less than either wait; type 1 isn't among the ways offered.
  expect([await reviveBy(2), await reviveBy(3), await reviveBy(1)]).toEqual([10130, 10130, 10130]);
  // Together with the 0.4 seconds before, this exceeds the 3000 milliseconds of type 3.
  await pass(3, orla);
  expect(await reviveBy(3)).toBe(0);
  await pass(0, orla);
  // Reviving in town restores half of the health.
  expect(2 * Number(attribute(orla, NET_ATT.net_currHp))).toBe(Number(attribute(orla, NET_ATT.net_maxHp)));
  await fall(10.4);
  expect(await reviveBy(2)).toBe(0);
  // Nobody asks this time: after 60 seconds the way with the automatic delay is taken by itself.
  await fall(61);
  expect(orla.all(MsgId.S2C_22).at(-1)).toMatchObject({ type: 3, ways: [] });
  orla.leave();
});

test('a monster on its way home takes no damage', async () => {
  const [{ guest: ava, hopper }, bram] = [await meet('ava'), await Guest.enter('bram', { x: 24, y: 18 })];
  const wish = { skillId: '50000001', targetId: hopper.id };
  // The monster has to survive her attack.
  await ava.order('setlv,1');
  await cast(ava, wish);
  // She moves 12 cells from the meeting place and dies there, so the hopper loses its enemy away
  // from home, near Bram at x 24.
  await ava.order('map,m1001,22,18');
  await pass(6, ava, bram);
  await ava.order('die');
  await pass(1, ava, bram);
  const { body } = await cast(bram, wish);
  // Health of -1 marks a blow that changed nothing.
  expect((body as Answers[111]).actors).toMatchObject([{ curHp: -1, attackResult: Attack_Result.XISHOU }]);
  for (const guest of [ava, bram]) guest.leave();
});
