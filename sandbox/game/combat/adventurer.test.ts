/*
 * Lets three simulated players hunt a single monster for a minute of simulated time, and counts
 * the steps in which some of them have stopped on the same cell. The clock is moved by the loop
 * and random numbers come from a seed, so the test needn't wait for real time.
 */
import { expect, test, vi } from 'vitest';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { Random } from '../../art/draw/random.ts';
import '../../tables/gear.ts';
import type { WildRow } from '../../tables/monsters.ts';
import { tables } from '../../tables/tables.ts';
import { newRole } from '../characters/new-role.ts';
import { WORLD_STEP_MS } from '../world/beings/being.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Region } from '../world/region.ts';
import { Adventurer } from './adventurer.ts';

test('simulated players who fight the same monster stand beside each other', () => {
  vi.spyOn(Math, 'random').mockImplementation(new Random('apart').next);
  let now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const region = new Region('nowhere');
  const ground = { centre: { x: 100, y: 100 }, radius: 0, rest: 6000 };
  const [wild] = (tables.get(DataFileName.MonsterData) as readonly WildRow[]).filter(({ resId }) => resId === 'sprout');
  region.add(new Monster({ ...wild!, lv: 5 }, ground, region));
  const fighters = ['Ava', 'Bram', 'Orla'].map((name) => {
    const role = newRole({ serverId: 's1', name, race: 1, vocation: 1, lv: 5 });
    const fighter = new Adventurer(role, ground, region);
    region.add(fighter);
    return fighter;
  });
  let fighting = 0;
  let together = 0;
  for (const end = now + 60_000; now < end; now += WORLD_STEP_MS) {
    region.step(now);
    // Leaves out fighters who are still walking, as they may cross an occupied cell on their way.
    const standing = fighters.filter(({ fight, path: way }) => fight.isOn(now) && way.end <= now);
    // Joins the coordinates into text, as a Set would compare objects by identity. Three fighters
    // on two cells give 2 < 3, which counts as together.
    const cells = new Set(standing.map((one) => Object.values(one.cellAt(now)).join()));
    fighting += Number(standing.length > 1);
    together += Number(cells.size < standing.length);
  }
  vi.restoreAllMocks();
  // Without enough steps of fighting, the next check would prove nothing.
  expect(fighting).toBeGreaterThan(50);
  expect(together).toBe(0);
});
