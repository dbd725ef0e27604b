import { expect, test } from 'vitest';
import { PLAYER_MOVE_BASE } from '../../src/core/constants/const.ts';
import { MAX_ENEMY_DISTANCE } from '../../src/world/maps/map-manager.ts';
import { grounds } from './monsters.ts';
import { npcs } from './npcs.ts';

/** Cells that a group of monsters wanders, and cells between an NPC and a player who talks to him. */
const WANDER_CELLS = 5;
const TALK_CELLS = 1.5;

test('players who talk to an NPC have no monster in reach, or they would begin to hunt', () => {
  const reach = MAX_ENEMY_DISTANCE / PLAYER_MOVE_BASE + WANDER_CELLS + TALK_CELLS;
  const disturbed = npcs.filter(({ mapId, initX, initY }) =>
    grounds.some((ground) => ground.mapId === mapId && Math.hypot(ground.x - initX, ground.y - initY) < reach),
  );
  expect(disturbed.map(({ name }) => name)).toEqual([]);
});
