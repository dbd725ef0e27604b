import { expect, test, vi } from 'vitest';
import { VOCATION } from '../../../src/core/constants/codes.ts';
import { monsters } from '../../tables/monsters.ts';
import { newRole } from '../characters/new-role.ts';
import { STEP } from '../world/beings/being.ts';
import { Character } from '../world/beings/characters.ts';
import { Monster } from '../world/beings/monsters.ts';
import { Region } from '../world/region.ts';

/** The camp of this map ends at x = 23. */
const MAP = 'm1002';
const LAIR = { x: 21, y: 23 };

test.each([
  ['attacks whoever comes near', 22, false, true],
  ['leaves whoever rests in the camp alone', 24, false, false],
  ['follows whoever has struck it into the camp', 24, true, true],
])('a wolf %s', (_, x, hasStruck, isHurt) => {
  let now = Date.now();
  vi.spyOn(Date, 'now').mockImplementation(() => now);
  const region = new Region(MAP);
  const wild = monsters.find(({ resId }) => resId === 'wolf_meadow')!;
  const wolf = new Monster(wild, { centre: LAIR, radius: 0, rest: 1e9 }, region);
  const hero = new Character(newRole({ serverId: 's1', name: 'Hero', race: 1, vocation: VOCATION.MAGE, lv: 8 }), {
    x,
    y: LAIR.y,
  });
  for (const being of [wolf, hero]) region.add(being);
  if (hasStruck) wolf.fight.harmBy.set(hero, 1);
  for (const end = now + 6000; now < end; now += STEP) region.step(now);
  expect(hero.hp < hero.maxHp).toBe(isHurt);
});
