import { expect, test } from 'vitest';
import { PLAYER_MOVE_BASE } from '../../src/core/constants/const.ts';
import { REACH } from '../../src/world/maps/map-manager.ts';
import { grounds } from './monsters.ts';
import { people } from './npcs.ts';

/** Cells that a herd strays, and that a player stands away from whom he talks to. */
const ASTRAY = 5;
const ASIDE = 1.5;

test('whoever talks to somebody has no monster in reach, or he begins to hunt', () => {
  const reach = REACH / PLAYER_MOVE_BASE + ASTRAY + ASIDE;
  const disturbed = people.filter(({ mapId, initX, initY }) =>
    grounds.some((ground) => ground.mapId === mapId && Math.hypot(ground.x - initX, ground.y - initY) < reach),
  );
  expect(disturbed.map(({ name }) => name)).toEqual([]);
});
