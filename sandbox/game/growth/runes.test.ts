/*
 * Tests summoning, activating, raising and ranking up runes with a single hero, who is created
 * once and shared by all tests. The order of the tests therefore matters: used free summons,
 * guarantee counters and active runes carry over from one to the next. Where a result must not
 * depend on luck, Math.random is pinned to 0.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import type { SkillRune } from '../../../src/core/record/login-records.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { HIGHEST_RANK } from '../../../src/growth/runes/rune-strength.ts';
import { PayWay } from '../../../src/growth/runes/summon-tables.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { goods } from '../../tables/items.ts';
import { runes, vocationOf } from '../../tables/runes.ts';
import { bagsOf } from '../items/bags.ts';
import { Hero } from '../quests/testing/hero.ts';
import { clock, openWorld } from '../world/testing/guest.ts';
import { enabledRunes } from './runes.ts';

const { runePackage } = ItemIndex;

let close: () => Promise<void>;
let hero: Hero;
beforeAll(async () => {
  close = await openWorld();
  hero = await Hero.create('gmrune', 1);
  // Summons are refused below the level at which runes unlock, so the hero is raised first.
  await hero.guest.order('setlv,20');
});
afterAll(() => close());

const empty = () =>
  bagsOf(hero.role).change((draft) => {
    for (const item of draft.slotsIn(runePackage)) if (item) draft.remove(item);
  });
const has = (tempId: string) => bagsOf(hero.role).count(tempId);
const give = (tempId: string, count = 1) => hero.guest.order(`give,${tempId},${count}`);
const summon = async (intValue: number, intValue2: number) => {
  const { code, body } = await hero.guest.ask(MsgId.C2S_982, { intValue, intValue2, strValue: '' });
  return { code, ...(body as Answers[982]) };
};

/** Returns a rune for the skill Hard Strike, of one of its two types and with a quality from 1 to 4. */
const kind = (one: 1 | 2, quality: number) =>
  [...runes.values()].find((row) => row.type === 100010 + one && row.quality === quality)!.id;
const hardStrike = () => hero.role.extension.skillFuWenList!.find(({ skillId }) => skillId === '10001')!.list;
const runeOf = (id: string): SkillRune | undefined => hardStrike().find((rune) => rune.id === id);
/**
 * Each helper returns just the answer's code, so that a row of attempts can be compared with a
 * list of codes.
 */
const ask = {
  activate: async (str: string) => (await hero.guest.ask(MsgId.C2S_984, { str })).code,
  enable: async (strValue: string, intValue = 1) => (await hero.guest.ask(MsgId.C2S_985, { intValue, strValue })).code,
  raise: async (str: string) => (await hero.guest.ask(MsgId.C2S_986, { str })).code,
  rankUp: async (str: string) => (await hero.guest.ask(MsgId.C2S_988, { str })).code,
};

test('every tenth summon gives at least an epic rune, and every fiftieth a legendary one', async () => {
  await give(goods.runeTicket, 60);
  // A roll of 0 falls into the lowest quality, so any better rune comes from the guarantee alone.
  const unlucky = vi.spyOn(Math, 'random').mockReturnValue(0);
  const won: string[] = [];
  for (let i = 0; i < 6; i++) {
    const { list, info } = await summon(10, PayWay.ticket);
    won.push(...list.map(({ tempId }) => tempId));
    // The epic counter is back at 10 after each ten. The legendary one goes 40, 30, 20, 10, starts
    // again at 50 with the fiftieth rune, and is at 40 after the sixtieth.
    expect(info).toMatchObject({ epicIn: 10, legendIn: i < 4 ? 40 - i * 10 : 50 - (i - 4) * 10, today: 10 * (i + 1) });
  }
  unlucky.mockRestore();
  // Lists draw number and quality of all runes above the lowest quality. On the fiftieth draw both
  // guarantees are due, and the legendary one wins.
  const best = won.map((id) => runes.get(id)!.quality).flatMap((quality, i) => (quality > 1 ? [[i + 1, quality]] : []));
  expect(best).toEqual([
    [10, 3],
    [20, 3],
    [30, 3],
    [40, 3],
    [50, 4],
    [60, 3],
  ]);
  expect([has(goods.runeTicket), (await summon(1, PayWay.ticket)).code]).toEqual([0, 10852]);
});

test('a summon costs its price, and the free one is free only once', async () => {
  const diamonds = () => hero.role.netData.getNumber(NET_ATT.net_gold);
  await hero.guest.order('addgold,600');
  const before = diamonds();
  const codes: number[] = [];
  for (const [count, way] of [
    [1, PayWay.free],
    [1, PayWay.free],
    [10, PayWay.videoAd],
    [2, PayWay.diamonds],
    [10, PayWay.diamonds],
    [10, PayWay.diamonds],
  ] as const)
    codes.push((await summon(count, way)).code);
  // The second free summon is used up, ten for a video and two at once are wrong counts, and the
  // last ten can't be paid. Only one summon costs diamonds: 540 for ten.
  expect([codes, diamonds()]).toEqual([[0, 10991, 10992, 10992, 0, 10854], before - 540]);
});

test('a rune can be activated, raised and ranked up, and each refusal says what is missing', async () => {
  const [plain, better, other] = [kind(1, 1), kind(1, 3), kind(2, 1)];
  const foreign = [...runes.values()].find(({ skill }) => skill === 20001)!.id;
  // Runes left from earlier summons would let the first activation succeed.
  empty();
  // In turn: the rune isn't in the bag, its skill isn't learned, and it isn't active yet.
  expect([await ask.activate(plain), await ask.activate(foreign), await ask.enable(plain)]).toEqual([
    10852, 10981, 10983,
  ]);

  await give(plain);
  // A rune that merely lies in the bag is already listed, but neither active nor enabled.
  expect(runeOf(plain)).toMatchObject({ status: 0, qiYong: 0 });
  // Activation uses up the rune, so none is left in the bag.
  expect([await ask.activate(plain), await ask.enable(plain), has(plain)]).toEqual([0, 0, 0]);
  expect(enabledRunes(hero.role)).toEqual([{ row: runes.get(plain), rate: 1 }]);
  const { body: seen } = await hero.guest.ask(MsgId.C2S_25, { strValue: '', strValue2: hero.guest.id });
  expect((seen as Answers[25]).fuwenList).toMatchObject([{ skillId: '10001', id: plain, qiYong: 1 }]);

  await give(goods.runeFragment, 999);
  const codes: number[] = [];
  for (let i = 0; i < 10; i++) codes.push(await ask.raise(plain));
  // An activated rune starts at level 1. Nine raises bring it to 10, the limit of its first rank,
  // and the tenth is refused until it ranks up.
  expect(codes).toEqual([...Array(9).fill(0), 10984]);
  // The level suffices, but there is no other rune of this type to pay with.
  expect(await ask.rankUp(plain)).toBe(10987);
  await give(plain);
  // One more rune pays for the first rank. The next rank is refused because level 10 is now below
  // the new limit.
  expect([await ask.rankUp(plain), await ask.rankUp(plain)]).toEqual([0, 10985]);

  await give(better);
  expect([await ask.activate(better), await ask.activate(plain)]).toEqual([0, 10982]);
  // The better rune takes over level 10, rank 1 and the enabled state of the plain one, which
  // disappears from the list.
  expect(hardStrike().filter(({ status }) => status)).toEqual([{ id: better, status: 1, qiYong: 1, lv: 10, jie: 1 }]);

  await give(other);
  expect([await ask.activate(other), await ask.enable(other)]).toEqual([0, 0]);
  // Both runes belong to the same skill, so enabling the second disables the first.
  expect(hardStrike().map(({ id, qiYong }) => [id, qiYong])).toEqual([
    [better, 0],
    [other, 1],
  ]);
});

test('runes that are useless or don’t fit into the bag become fragments', async () => {
  const [plain, better] = [kind(1, 1), kind(1, 3)];
  /** Summons ten runes of one type: nine of the lowest quality and the guaranteed epic one. */
  const summonUnluckily = async () => {
    // Wherever the epic counter stands, ten unlucky draws contain exactly one epic rune, as the
    // counter never exceeds 10.
    const unlucky = vi.spyOn(Math, 'random').mockReturnValue(0);
    const { list } = await summon(10, PayWay.ticket);
    unlucky.mockRestore();
    // Equal runes collapse into one entry, which holds the count shown for a single rune and not
    // the sum.
    return new Map(list.map(({ tempId, count }) => [tempId, count]));
  };
  await give(goods.runeTicket, 20);
  empty();
  // Runes of the same type are left out because a summoned rune could still join a stack of its
  // own kind in a full bag.
  const others = [...runes.values()].filter(({ type }) => type !== runes.get(plain)!.type).slice(0, 100);
  bagsOf(hero.role).change((draft) => {
    for (const { id } of others) draft.give(id);
  });
  expect(await summonUnluckily()).toEqual(
    new Map([
      [plain, 10],
      [better, 50],
    ]),
  );

  empty();
  await hero.guest.order(`rune,${plain},60`);
  // The order puts the plain rune in place of the better one from the previous test, at the
  // highest rank. Further plain runes are now useless, while an epic one is still worth keeping.
  expect(runeOf(plain)).toMatchObject({ status: 2, jie: HIGHEST_RANK });
  expect(await summonUnluckily()).toEqual(
    new Map([
      [plain, 10],
      [better, 1],
    ]),
  );
  expect([has(plain), has(better)]).toEqual([0, 1]);
});

test('a class is chosen once a week, and then only its runes come', async () => {
  // A count of 0 turns the summon request into a choice of class.
  const choose = async (strValue: string) =>
    (await hero.guest.ask(MsgId.C2S_982, { intValue: 0, intValue2: 0, strValue })).code;
  // The second choice fails because the class for this week already differs from the hero's own.
  expect([await choose('3'), await choose('1')]).toEqual([0, 10993]);
  await give(goods.runeTicket, 10);
  const { list } = await summon(10, PayWay.ticket);
  expect(new Set(list.map(({ tempId }) => vocationOf(runes.get(tempId)!)))).toEqual(new Set([3]));
  // Seven days later it is another week whatever the weekday. The choice has lapsed, the hero's
  // own class is back, and a new day brings a new free summon.
  clock.now += 7 * 86_400_000;
  expect((await summon(1, PayWay.free)).info).toMatchObject({ vocation: hero.role.vocation, free: 0 });
});
