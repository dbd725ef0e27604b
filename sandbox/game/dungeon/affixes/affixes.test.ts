/*
 * Checks the rules that a season can add to a dungeon run, each in a run with one character of
 * level 60. enter builds the run and puts the chosen rules straight into its region, and pass then
 * moves time forward in steps of the world. Time and chance are mocked, so the same steps give the
 * same result. Most effects are measured as health lost, as attacks seen or as a change of the
 * run's end.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { grids } from '../../../content/maps.ts';
import { crag } from '../../../tables/dungeons/affix-effects.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { type Affix, affixesAt } from '../../../tables/dungeons/seasons.ts';
import '../../../tables/items.ts';
import { newRole } from '../../characters/new-role.ts';
import { damageFighter } from '../../combat/apply-skill.ts';
import { giveBuff, hasBuff } from '../../combat/buffs.ts';
import '../../items/worn.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { makeGrid } from '../companions/testing/simulate-run.ts';
import { Run } from '../runs/run.ts';
import { soloParty } from '../runs/runs.ts';
import './affixes.ts';

const MAP = 'f3001';

let now: number;
beforeEach(() => {
  now = 1e12;
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
});
afterEach(() => vi.restoreAllMocks());

/** Starts a run with these rules. A character stands in the first room and is attacked. */
function enter(...affixes: Affix[]) {
  const place = allDungeons.get(MAP)!;
  grids.set(MAP, makeGrid(place));
  const role = newRole({ serverId: 's1', name: 'Hero', race: 1, vocation: VOCATION.WARRIOR, lv: 60 });
  role.place = { mapId: MAP, ...place.entry };
  const run = new Run({ ...soloParty(role, MAP), allocationType: 3 }, place, now);
  run.region.affixes = new Set(affixes);
  const [hall] = run.halls;
  const hero = run.leader;
  run.region.add(hero);
  const [one] = hall!.living as [Monster];
  hero.standAt(one.path.positionAt(now));
  one.fight.grudges.set(hero, 1);
  return { run, hall: hall!, hero, one };
}

function pass(run: Run, seconds: number, look?: () => void): void {
  // The end is fixed at the start, while now also drives the mocked Date.now. The region steps
  // before the run, and look sees the state after both.
  for (const end = now + seconds * 1000; now < end; ) {
    now += WORLD_STEP_MS;
    run.region.step(now);
    run.live(now);
    look?.();
  }
}

/** Health that a character loses in this time. All monsters are disarmed, so only the rules do damage. */
function lossOf(run: Run, hero: Character, seconds: number): number {
  for (const { living } of run.halls) for (const one of living) giveBuff(one, 'disarmed', 999, one, { now });
  // Starting from full health makes the result the loss of this span alone, whatever happened
  // before.
  hero.setHealth(hero.maxHp);
  pass(run, seconds);
  return hero.maxHp - hero.hp;
}

test('Afterglow: the ground burns for four seconds where a character or monster has died', () => {
  const { run, hero, one } = enter('burning');
  one.setDead(true);
  hero.standAt(one.path.positionAt(now));
  expect(lossOf(run, hero, 3.8)).toBeGreaterThan(0);
  // 3.8 and 0.6 seconds make 4.4, which is past the four seconds of fire.
  pass(run, 0.6);
  expect(lossOf(run, hero, 3)).toBe(0);
});

/** Counts the attacks with a warning, and notes how far each attack reaches from its middle. */
function warningsIn(run: Run, seconds: number) {
  const seen = new Set<object>();
  const reaches: number[] = [];
  pass(run, seconds, () => {
    for (const danger of run.region.dangers) {
      // A danger can stay in the region for several steps, so it is measured once, when it is
      // first seen.
      if (seen.has(danger)) continue;
      seen.add(danger);
      const { x, y } = run.leader.path.positionAt(now);
      // Tries points 0 to 390 to the side of the character, in steps of 10, and notes the furthest
      // one inside. A reach of 150 and a quarter more is 187.5, which is thus noted as 180.
      reaches.push([...Array(40).keys()].findLast((i) => danger.isInside({ x: x + i * 10, y }))! * 10);
    }
  });
  return reaches;
}

test.each<[string, Affix[], number[]]>([
  ['none without a rule', [], []],
  ['Long Shadows: a quarter larger', ['shadows'], [180]],
  ['Echo: a second time', ['echo'], [150, 150]],
  ['both', ['echo', 'shadows'], [180, 180]],
])('attacks with a warning in a room without a boss: %s', (_, affixes, expected) => {
  const { run } = enter(...affixes);
  expect(warningsIn(run, 8)).toEqual(expected);
});

test('Bad Company: one more monster joins the fight, once', () => {
  const { run, hall } = enter('company');
  const count = hall.living.length;
  // One second is too short for the newcomer. After eleven there is one, but not a second.
  pass(run, 1);
  expect(hall.living).toHaveLength(count);
  pass(run, 10);
  expect(hall.living).toHaveLength(count + 1);
});

test('Borrowed Time: each minute costs twelve seconds more', () => {
  const { run } = enter('hurry');
  const { end } = run;
  // 61 seconds contain one full minute, so the end has come closer once, by 12,000 milliseconds.
  pass(run, 61);
  expect(end - run.end).toBe(12_000);
});

test('Restless: standing still brings a warning, and damage from the fifth second on', () => {
  const { run, hero } = enter('restless');
  // 4.6 seconds stay below the limit, and one more makes 5.6. The move by 40 below starts the
  // count again, so the same 4.6 seconds do no harm.
  expect(lossOf(run, hero, 4.6)).toBe(0);
  expect(hasBuff(hero, 'restless')).toBe(true);
  expect(lossOf(run, hero, 1)).toBeGreaterThan(0);
  const { x, y } = hero.path.positionAt(now);
  hero.standAt({ x: x + 40, y });
  expect(lossOf(run, hero, 4.6)).toBe(0);
});

test('Thick Skins: all monsters except bosses have a third more health', () => {
  const { run } = enter('thick');
  // The first room has a common monster in front, the second a boss. Health of 300 would become
  // 400 in the first and stay 300 in the second.
  const health = () => run.halls.slice(0, 2).map(({ living }) => living[0]!.maxHp);
  const [small, boss] = health() as [number, number];
  pass(run, 1);
  expect(health()).toEqual([Math.round((small * 4) / 3), boss]);
});

test('Last Breath: monsters below a fifth of their health do more damage, until they are healed', () => {
  const { run, hero, one } = enter('rage');
  const blow = () => {
    hero.setHealth(hero.maxHp);
    // Returns the health that is left after a blow of 100, so the damage is full health minus
    // this.
    return damageFighter(hero, 100, { caster: one, row: crag, targets: [hero], now }, true).curHp!;
  };
  const usual = hero.maxHp - blow();
  one.setHealth(one.maxHp * 0.19);
  // The run has to go on for a moment before the rule takes the new health into account.
  pass(run, 0.4);
  expect((hero.maxHp - blow()) / usual).toBeCloseTo(1.5, 1);
  one.setHealth(one.maxHp * 0.5);
  pass(run, 0.4);
  expect(hero.maxHp - blow()).toBe(usual);
});

test('each rule of a season applies on some floor: one rule up to floor 11, two up to 15, three above', () => {
  const floors = Array.from({ length: 20 }, (_, i) => i + 1);
  for (const season of [1, 2]) {
    const counts = floors.map((floor) => affixesAt(season, floor).length);
    // Floors 1 to 7 have no rule, 8 to 11 have one, 12 to 15 two, and 16 to 20 three.
    expect(counts).toEqual([0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3, 3]);
    expect(new Set(floors.flatMap((floor) => affixesAt(season, floor))).size).toBe(4);
  }
});
