/*
 * Runs one wolf and one player in a region for six simulated seconds and checks whether the player
 * has lost health. The two are one or three cells apart, both within the wolf's sight, so only the
 * camp and an earlier hit make the difference.
 */
import { expect, test, vi } from 'vitest';
import { VOCATION } from '../../../src/core/constants/codes.ts';
import { monsters } from '../../tables/monsters.ts';
import { newRole } from '../characters/new-role.ts';
import { WORLD_STEP_MS } from '../world/beings/being.ts';
import { Character } from '../world/beings/characters.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Region } from '../world/region.ts';

/** Map whose camp ends at x = 23. */
const MAP = 'm1002';
const HOME = { x: 21, y: 23 };

test.each([
  ['attacks a player who comes near', 22, false, true],
  ['does not attack a player in the camp', 24, false, false],
  ['follows a player who has hit it into the camp', 24, true, true],
])('a wolf %s', (_, x, hasStruck, isHurt) => {
  // The mock reads this variable at each call, so the loop below moves Date.now along with the
  // time passed to the region.
  let now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const region = new Region(MAP);
  const wild = monsters.find(({ resId }) => resId === 'wolf_meadow')!;
  const wolf = new Monster(wild, { centre: HOME, radius: 0, rest: 1e9 }, region);
  const hero = new Character(newRole({ serverId: 's1', name: 'Hero', race: 1, vocation: VOCATION.MAGE, lv: 8 }), {
    x,
    y: HOME.y,
  });
  for (const being of [wolf, hero]) region.add(being);
  // An entry in harmBy is what lifts the camp's protection.
  if (hasStruck) wolf.fight.harmBy.set(hero, 1);
  for (const end = now + 6000; now < end; now += WORLD_STEP_MS) region.step(now);
  expect(hero.hp < hero.maxHp).toBe(isHurt);
});
