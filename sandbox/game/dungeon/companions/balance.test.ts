/*
 * Sends three fixed parties of five through each heroic dungeon and logs the result with the
 * milliseconds taken. Nothing is asserted, so a dungeon fails only if `explore` throws or ten
 * minutes are exceeded.
 */
import { test } from 'vitest';
import { places } from '../../../tables/dungeons/places.ts';
import { explore } from './testing/expedition.ts';

const parties = {
  a: [
    [6, 1],
    [3, 2],
    [1, 1],
    [2, 1],
    [5, 3],
  ],
  b: [
    [1, 3],
    [6, 2],
    [4, 1],
    [5, 1],
    [2, 2],
  ],
  c: [
    [6, 1],
    [3, 1],
    [4, 3],
    [1, 2],
    [3, 3],
  ],
} as const;

test.each([...places.values()].filter(({ isHeroic }) => isHeroic).map(({ id }) => id))(
  '%s',
  (id) => {
    for (const [name, line] of Object.entries(parties)) {
      const t = performance.now();
      console.log(id, name, JSON.stringify(explore(id, line)), Math.round(performance.now() - t));
    }
  },
  600_000,
);
