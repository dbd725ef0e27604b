/*
 * Sends casts straight to the server's casters in a region built for each test, and checks who is
 * hit, healed, moved or hated and which casts are refused. `face` puts a level 20 caster on a
 * fixed cell with monsters at given offsets, and its `cast` names them all as targets unless told
 * otherwise. Expected amounts such as 288 or 259 depend on that level and on the fixed
 * Math.random. The clock isn't mocked here, so casts in one test follow each other almost at once
 * and cooldowns count.
 */
import { expect, test, vi } from 'vitest';
import { EquipSubType, SkillStatus, VOCATION } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import '../../tables/gear.ts';
import '../../tables/monsters.ts';
import type { WildRow } from '../../tables/monsters.ts';
import { tables } from '../../tables/tables.ts';
import { newRole } from '../characters/new-role.ts';
import '../items/requests.ts';
import '../items/worn.ts';
import { standingPathAt } from '../world/beings/being.ts';
import { Character } from '../world/beings/characters.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Region } from '../world/region.ts';
import { casterOf } from './caster.ts';
import { addPower, comboPointsOf, powerOf, setComboPoints } from './resources.ts';

// No attack is dodged or critical.
vi.spyOn(Math, 'random').mockReturnValue(0.5);

/**
 * Places in the tests are offsets from this cell, and 20 leaves room for negative ones: [-2, 0] is
 * cell 18, 20.
 */
const HERE = { x: 20, y: 20 };
const [wild] = tables.get(DataFileName.MonsterData) as readonly [WildRow];

type Steps = readonly [dx: number, dy: number];
const beside = ([dx, dy]: Steps) => ({ x: HERE.x + dx, y: HERE.y + dy });

function enter(region: Region, vocation: number, at: Steps = [0, 0]): Character {
  const character = new Character(newRole({ serverId: 's1', name: 'Test', race: 1, vocation, lv: 20 }), beside(at));
  region.add(character);
  // Without power, whyCastIsRefused would turn down skills that have a price before it looks at
  // the targets.
  addPower(character, 1000);
  return character;
}

/** Places monsters of the caster's level at these distances from the caster, in cells. */
function face(vocation: number, places: readonly Steps[], map = 'nowhere') {
  const region = new Region(map);
  const caster = enter(region, vocation);
  const monsters = places.map((place) => {
    const monster = new Monster({ ...wild, lv: 20 }, { centre: HERE, radius: 1, rest: 0 }, region);
    // Replaces the place that the monster got from its home area, as the reach and shape of skills
    // are tested to the exact cell.
    monster.path = standingPathAt(beside(place));
    region.add(monster);
    return monster;
  });
  // requestCast looks up the first five digits, so 10001001 finds skill 10001. The status Normal
  // leads to beginCast, and the first id is that of the main target.
  const cast = (id: number, targets: readonly { id: string }[] = monsters) =>
    casterOf(caster).requestCast(
      { skillId: `${id}001`, targets: targets.map((one) => one.id), startSing: SkillStatus.Normal },
      Date.now(),
    );
  return { region, caster, monsters, cast };
}

test.each<[string, vocation: number, skill: number, places: Steps[], hit: number[]]>([
  [
    'one',
    VOCATION.WARRIOR,
    10001,
    [
      [1, 0],
      [1, 1],
    ],
    [0],
  ],
  [
    'at most three, and none behind him',
    VOCATION.WARRIOR,
    10002,
    [
      [1, 0],
      [-2, 0],
      [2, 0],
      [2, 1],
      [1, 1],
    ],
    [0, 2, 3],
  ],
  [
    'those in a line',
    VOCATION.WARRIOR,
    10019,
    [
      [1, 0],
      [5, 0],
      [4, 3],
    ],
    [0, 1],
  ],
  [
    'all round him',
    VOCATION.PALADIN,
    60002,
    [
      [1, 0],
      [-2, 0],
      [0, 2],
      [5, 0],
    ],
    [0, 1, 2],
  ],
  [
    'those round his target',
    VOCATION.HUNTER,
    50006,
    [
      [6, 0],
      [8, 0],
      [1, 0],
    ],
    [0, 1],
  ],
  ['no target out of reach', VOCATION.HUNTER, 50001, [[8, 0]], []],
])('a skill hits %s', (_, vocation, skill, places, hit) => {
  const { cast, monsters } = face(vocation, places);
  // Turns the ids of those hit into indexes of `places`, in the order of the answer. In the second
  // case, index 1 stands behind the caster, and index 4 is left out because 0, 2 and 3 already
  // make three.
  const act = () => cast(skill).actors!.map(({ id }) => monsters.findIndex((one) => one.id === id));
  if (hit.length) expect(act()).toEqual(hit);
  else expect(act).toThrow();
});

// The friend rises from 100 to 288, so 188 is healed, and the monster's new grudge against the
// healer is half of that, 94. The monster counts as the friend's enemy through the grudge of 50
// set beforehand.
test('a heal goes to the ally with the least health, and his enemies turn against the healer', () => {
  const { region, caster, monsters, cast } = face(VOCATION.PALADIN, [[1, 0]]);
  const friend = enter(region, VOCATION.MAGE, [2, 0]);
  friend.setHealth(100);
  monsters[0]!.fight.grudges.set(friend, 50);
  expect(cast(60003, [caster, friend]).actors).toMatchObject([{ id: friend.id, curHp: 288 }]);
  expect(monsters[0]!.fight.grudges.get(caster)).toBe(94);
});

test('a finishing skill uses up all combo points for more damage', () => {
  const { caster, monsters, cast } = face(VOCATION.ROGUE, [[1, 0]]);
  expect(() => cast(40002)).toThrow();
  cast(40001);
  expect([comboPointsOf(caster), powerOf(caster)]).toEqual([1, 70]);
  setComboPoints(caster, 5);
  // Hardly any time has passed since the last cast, so a running cooldown could refuse the
  // finishing skill.
  casterOf(caster).book.resetCooldowns();
  // Read after the first strike, so that the 259 contains the damage of the finishing skill alone.
  const before = monsters[0]!.hp;
  cast(40002);
  expect([before - monsters[0]!.hp, comboPointsOf(caster)]).toEqual([259, 0]);
});

test.each([
  [EquipSubType.SHIELD, true],
  [EquipSubType.SWORD, false],
])('a skill can require a kind of item in the off hand: %i', (kind, isMet) => {
  const { caster, monsters } = face(VOCATION.WARRIOR, [[1, 0]]);
  // Overwrites the skill's own conditions, so that the off-hand item decides once cooldown, power
  // and targets have passed. isMet turns the parameter into a number before it compares.
  const asked = { releaseCon: ['checkEquipType'], releaseConPars: [`${kind}`] };
  const row = Object.assign(casterOf(caster).book.find(10001)!, asked);
  expect(casterOf(caster).whyCastIsRefused(row, monsters, Date.now()) === 0).toBe(isMet);
});

test('after a charge the caster stands in front of his target', () => {
  const { caster, cast } = face(VOCATION.WARRIOR, [[6, 0]]);
  const { targetX, targetY } = cast(10010);
  // The answer gives pixels, so they are compared with the standing point of the cell before the
  // target: 5 for a target at 6. The server's own position has to agree with what it tells the
  // client.
  expect({ x: targetX, y: targetY }).toEqual(standingPathAt(beside([5, 0])).points[0]);
  expect(caster.cellAt(Date.now())).toEqual(beside([5, 0]));
});

test('a taunt makes all enemies attack the caster', () => {
  const { region, caster, monsters, cast } = face(VOCATION.PALADIN, [[1, 0]]);
  const mage = enter(region, VOCATION.MAGE, [2, 0]);
  const { grudges } = monsters[0]!.fight;
  // A lead far above what a single hit adds, so that the taunt has to lift the caster over the
  // highest grudge.
  grudges.set(mage, 5000);
  cast(60004);
  expect(grudges.get(caster)).toBeGreaterThan(5000);
});

test.each([
  ['nowhere', false],
  ['fmxzc1001', true],
])('players on %s can hurt each other: %s', (map, canHurt) => {
  // No monsters are placed, so the other player, named explicitly in the cast, is the one possible
  // target.
  const { region, cast } = face(VOCATION.WARRIOR, [], map);
  const other = enter(region, VOCATION.MAGE, [1, 0]);
  const strike = () => cast(10000, [other]).actors;
  if (canHurt) expect(strike()).toHaveLength(1);
  else expect(strike).toThrow();
});
