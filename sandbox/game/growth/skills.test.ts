/*
 * Tests skills through the requests of one guest, and racial abilities on characters and monsters
 * that are mostly built by hand. The tests about skills share the guest and her world, so levels,
 * gold and slots carry over from one to the next. What they check comes largely from the messages
 * she has received so far, of which the latest counts. The last test lets a second guest die twice
 * in the running world.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { VOCATION } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { goods } from '../../tables/items.ts';
import { monsterRow } from '../../tables/monsters.ts';
import { skillRow } from '../../tables/skills.ts';
import { newRole } from '../characters/new-role.ts';
import { racialDamageFactor } from '../characters/racial-abilities.ts';
import { Character } from '../world/beings/characters.ts';
import { Monster } from '../world/beings/monsters.ts';
import { playedCharacters } from '../world/played-characters.ts';
import { Region } from '../world/region.ts';
import { clock, ENTRY, Guest, openWorld, pass } from '../world/testing/guest.ts';

const SHOT = '50001';
const SPLIT = '50002';
const QUICKFIRE = '50003';

let close: () => Promise<void>;
let ava: Guest;
beforeAll(async () => {
  close = await openWorld();
  ava = await Guest.enter('ava', ENTRY);
});
afterAll(() => close());

const raise = async (skill: string) => (await ava.ask(MsgId.C2S_182, { str: skill })).code;
/**
 * Reads the last value that the client was told for an attribute, not the one that the server
 * holds. If none has arrived yet, the result is NaN.
 */
const attribute = (key: number) =>
  Number(
    ava
      .all(MsgId.S2C_11)
      .flatMap(({ attrs }) => attrs)
      .findLast((one) => Number(one.key) === key)?.value,
  );
const skills = () => ava.all(MsgId.S2C_193).at(-1)!.list;

test('raising a skill costs Bound Gold and later pages, up to a limit by the character’s level', async () => {
  await ava.order(`attr,me,${NET_ATT.net_bind_money},1000`);
  expect(await raise(SHOT)).toBe(0);
  expect(ava.all(MsgId.S2C_181).at(-1)).toMatchObject({ id: SHOT, lv: 2 });
  // The step from level 1 to 2 costs 50 gold and no page.
  expect(attribute(NET_ATT.net_bind_money)).toBe(950);

  await ava.order(`skill,${SHOT},5`);
  expect(await raise(SHOT)).toBeGreaterThan(0);
  await ava.order('setlv,16');
  // The character's level is high enough now, but the page is still lacking.
  expect(await raise(SHOT)).toBeGreaterThan(0);
  await ava.order(`give,${goods.lesson},1`);
  expect(await raise(SHOT)).toBe(0);
  // The step from level 5 to 6 took 450 of the 950 gold, besides the page.
  expect(attribute(NET_ATT.net_bind_money)).toBe(500);
});

test.each([
  ['he has not learned', '50006'],
  ['belongs to another class', '10001'],
  ['can not get any better', SPLIT],
  ['is the basic attack', '50000'],
  ['is a racial skill', '70002'],
  ['he can not pay for', QUICKFIRE],
])('a skill that %s can’t be raised', async (_what, skill) => {
  // Both orders run before each case, though each matters to one of them: level 20 leaves nothing
  // to raise, and 10 gold is too little for a skill that could otherwise be raised.
  await ava.order(`skill,${SPLIT},20`);
  await ava.order(`attr,me,${NET_ATT.net_bind_money},10`);
  const levels = () => ava.all(MsgId.S2C_181).filter(({ id }) => id === skill && id !== SPLIT).length;
  const before = levels();
  // Any refusal will do here; the test doesn't tell the reasons apart.
  expect(await raise(skill)).toBeGreaterThan(0);
  expect([levels(), attribute(NET_ATT.net_bind_money)]).toEqual([before, 10]);
});

test('auto-battle uses skills in the order of the slots, and only those that the player allows', async () => {
  await ava.ask(MsgId.C2S_188, { list: [SPLIT, SHOT, QUICKFIRE].map((skillId, index) => ({ index, skillId })) });
  const order = () => skills().flatMap(({ id }) => ([SHOT, SPLIT, QUICKFIRE].includes(id) ? id : []));
  expect(order()).toEqual([SPLIT, SHOT, QUICKFIRE]);
  await ava.ask(MsgId.C2S_184, { str1: QUICKFIRE, str2: SPLIT });
  // The two outer skills have changed places, and the one between them has kept its slot.
  expect(order()).toEqual([QUICKFIRE, SHOT, SPLIT]);
  expect(ava.all(MsgId.S2C_188).at(-1)!.list[0]).toMatchObject({ skillId: QUICKFIRE });
  expect(await ava.ask(MsgId.C2S_189, { intValue: 0, strValue: SHOT })).toMatchObject({
    code: 0,
    body: { intValue: 0 },
  });
  // A skill that the player forbids stays in the list and is marked with type 0.
  expect(skills().find(({ id }) => id === SHOT)).toMatchObject({ type: 0 });
});

// Racial abilities

const region = new Region('nowhere');
const createCharacter = (race: number) =>
  new Character(newRole({ serverId: 's1', name: 'Test', race, vocation: VOCATION.WARRIOR, lv: 10 }), ENTRY);
const monster = (id: string) => new Monster(monsterRow(id), { centre: ENTRY, radius: 1, rest: 0 }, region);
const bite = skillRow('23001001')!;

test.each([
  ['a dwarf takes no damage from the first hit', 3, 'M100001', [0, 1]],
  ['an ashborn takes half the damage from fire monsters', 5, 'M100029', [0.5, 0.5]],
  ['other races take the full damage', 4, 'M100029', [1, 1]],
])('%s', (_what, race, id, parts) => {
  const [target, enemy] = [createCharacter(race), monster(id)];
  const first = racialDamageFactor(target, enemy, bite);
  // An entry in harmBy, even one of 0, means that this enemy has struck before. It takes the
  // dwarf's factor from 0 to 1, while the ashborn's stays at a half.
  target.fight.harmBy.set(enemy, 0);
  expect([first, racialDamageFactor(target, enemy, bite)]).toEqual(parts);
});

test('a human who dies in a fight gets up again once, and his enemy waits for him', async () => {
  const tubal = await Guest.enter('smith', ENTRY);
  await pass(0.2, tubal);
  const self = [...playedCharacters.values()].find(({ id }) => id === tubal.id)!;
  // Lets the character die as if in the middle of a fight, with an attack that has only just
  // happened. Two seconds later he has either got up again or is still dead.
  const fall = async () => {
    self.fight.lastAttackAt = clock.now;
    self.setHealth(0);
    await pass(2, tubal);
    return [self.isDead, self.hp];
  };
  // The monster is too far away to attack again.
  const den = { centre: { x: ENTRY.x + 10, y: ENTRY.y }, radius: 0, rest: 1e9 };
  const foe = new Monster(monsterRow('M100001'), den, self.region);
  self.region.add(foe);
  // With a grudge and only 1 health, the foe shows by its health whether it still waits: it stays
  // at 1 when the character gets up again, and is back at its maximum once he remains dead.
  foe.fight.grudges.set(self, 1);
  foe.setHealth(1);
  expect(await fall()).toEqual([false, Math.ceil(self.maxHp / 2)]);
  expect(foe.hp).toBe(1);
  expect(await fall()).toEqual([true, 0]);
  expect(foe.hp).toBe(foe.maxHp);
});
