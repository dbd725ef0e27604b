/*
 * Checks who may fight whom, whom a heal reaches, and how a hunter's wolf brings about a defeat.
 * The tests need no server: `createSides` puts characters into a region with its own stepped
 * clock, and time only goes on when a test calls `pass`. Defeats reach the last test through a
 * listener that is added once for all tests.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { VOCATION } from '../../../src/core/constants/codes.ts';
import { Random } from '../../art/draw/random.ts';
import '../../tables/monsters.ts';
import { attributes } from '../characters/attributes.ts';
import { characterEvents } from '../characters/events.ts';
import { newRole } from '../characters/new-role.ts';
import { WORLD_STEP_MS } from '../world/beings/being.ts';
import { Character } from '../world/beings/characters.ts';
import { SteppedClock } from '../world/clock.ts';
import { Region } from '../world/region.ts';
import { skillHandlers } from './apply-skill.ts';
import { casterOf } from './caster.ts';
import type { Defeat } from './kills.ts';
import { areEnemies } from './sides.ts';
import './wolf.ts';

const { HUNTER, PRIEST, WARRIOR } = VOCATION;

afterEach(() => vi.restoreAllMocks());

const defeats: Defeat[] = [];
// `defeats` is never emptied, so the exact list at the end also shows that no earlier test has led
// to a defeat.
characterEvents.defeatsCharacter.add('sides', (defeat) => void defeats.push(defeat));

/** Creates a character for each entry. `side` 0: the character belongs to no side. */
function createSides(mapId: string, ...sides: readonly (readonly [vocation: number, side: number])[]) {
  const clock = new SteppedClock();
  const region = new Region(mapId, undefined, clock);
  const all = sides.map(([vocation, net_group], i) => {
    const role = newRole({ id: `p${i}`, serverId: 's1', name: `Hero${i}`, race: 1, vocation, lv: 20 });
    if (net_group) role.setAttributes(attributes({ net_group }));
    const one = new Character(role, { x: 10 + i, y: 10 });
    region.add(one);
    return one;
  });
  const pass = (seconds: number) => {
    // The clock moves before the region does, so each step sees its new time. The last step may
    // end a little after `end`.
    for (const end = clock.now + seconds * 1000; clock.now < end; ) {
      clock.advanceTo(clock.now + WORLD_STEP_MS);
      region.step(clock.now);
    }
  };
  return { region, all, pass };
}

// Two different sides are enemies anywhere, and one side is at peace even on a battlefield. The
// place decides only when a side is missing.
test.each([
  ['of two sides', 'm1001', 1, 2, true],
  ['of one side on a battlefield', 'fmxzc1001', 1, 1, false],
  ['without sides on a battlefield', 'fmxzc1001', 0, 0, true],
  ['without sides elsewhere', 'm1001', 0, 0, false],
])('two %s', (_, mapId, first, second, isFight) => {
  const { all } = createSides(mapId, [WARRIOR, first], [WARRIOR, second]);
  expect(areEnemies(all[0]!, all[1]!, 0)).toBe(isFight);
});

test('on a battlefield a healer heals only his own side, even if he names others', () => {
  const { all, pass } = createSides('fmxzc1001', [PRIEST, 1], [WARRIOR, 1], [WARRIOR, 2]);
  pass(1);
  // Equal health for all makes any healing visible: the friend must rise above 100, and the foe
  // must stay at exactly 100.
  for (const one of all) one.setHealth(100);
  const [healer, friend, foe] = all as [Character, Character, Character];
  // The skill Ring of Calm, which heals friends.
  casterOf(healer).requestCast(
    { skillId: '30004001', targets: all.map(({ id }) => id), startSing: -1 },
    healer.region.now,
  );
  expect([friend.hp > 100, foe.hp]).toEqual([true, 100]);
});

test('a wolf attacks its master’s target, and listeners are told who has won', () => {
  // A seeded series gives the same rolls in every run.
  vi.spyOn(Math, 'random').mockImplementation(new Random('wolf').next);
  const { all, pass } = createSides('fmxzc1001', [HUNTER, 1], [WARRIOR, 2]);
  const [hunter, foe] = all as [Character, Character];
  skillHandlers.wolf(hunter, 60, 0);
  pass(3);
  // For three seconds the hunter has no target, and the wolf leaves the foe alone although they
  // are enemies.
  expect(foe.fight.harmBy.size).toBe(0);
  foe.setHealth(60);
  // Sets the hunter's harm and its time by hand instead of playing out an attack. The low health
  // lets the wolf finish the foe within 3.5 seconds.
  foe.fight.harmBy.set(hunter, 1);
  foe.fight.lastAttackAt = hunter.region.now;
  pass(3.5);
  expect(foe.isDead).toBe(true);
  // The victory goes to the master; the wolf isn't among the killers.
  expect(defeats).toEqual([{ loser: foe, killers: [hunter] }]);
});
