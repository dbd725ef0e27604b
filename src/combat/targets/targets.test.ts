/*
 * Checks target choice and position search against a small world that is built anew before each
 * test. Entities are placed by their offset in cells from the player, who stands at cell 5,5 and
 * faces right. Skill areas are written as compact strings that a helper splits into parameters,
 * and walls come from a replaced map grid. The results depend on state shared with the tested
 * code: the current entity set, the player's target and map ids, and the grid, so the order of
 * steps within a test matters.
 */
import { beforeEach, expect, test } from 'vitest';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { ThingUtils } from '../../world/geometry/thing-utils';
import { MapGrid } from '../../world/grid/map-grid';
import { enterWorld, OWN_ID, setMaps } from '../../world/player/testing';
import { createNetData } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import {
  findAttackPos,
  findAttackPosReverse,
  findDirAttackPixelPos,
  findDirAttackPos,
  findOnePosCanAttack,
} from './attack-positions';
import { getRangeTarget, selectNearestTarget } from './range-target';

const { THING_MONSTER, THING_USER } = ThingType;
const { ENEMY, FRIEND } = PK_RELATION;
/** Cell of the player. */
const PLAYER_CELL = { x: 5, y: 5 };

/** Adds an entity at `dx`, `dy` cells from the player. */
function addTarget(id: string, dx: number, dy = 0, relation: number = ENEMY, type: number = THING_MONSTER): Thing {
  const values = { [NET_ATT.net_type]: type, [NET_ATT.net_pk_relation]: relation };
  // Entities join the set in the order of the calls, and an unsorted search gives them back in
  // that order.
  const thing = ThingManager.instance.setOf()!.add(createNetData(id, values)) as Thing;
  thing.setLogicPos(PLAYER_CELL.x + dx, PLAYER_CELL.y + dy);
  return thing;
}

/** Creates a map of ten by ten cells on which the given cells are blocked. */
function blockCells(...cells: readonly (readonly [x: number, y: number])[]): void {
  // Each call makes a new array, so marking a blocked cell leaves the other two layers empty.
  const bare = () => new Uint8Array(100);
  const blocked = bare();
  // Cells are stored row by row: cell 7,5 has index 5 * 10 + 7 = 57.
  for (const [x, y] of cells) blocked[y * 10 + x] = 1;
  // The whole grid is replaced, so a second call in a test frees the cells that the first one
  // blocked.
  MapGrid.current = new MapGrid(10, 10, { blocked, translucent: bare(), areas: bare() });
}

/**
 * Semicolons separate the groups of `mainAttrScopePars` and commas the values in them. `ids` lists
 * every candidate in order, also those after the first `most`, which the skill doesn't hit.
 */
const hit = (target: Thing | undefined, scope: string, pars: string, isForced = true) => {
  const found: Thing[] = [];
  const groups = pars.split(';').map((group) => group.split(','));
  const most = getRangeTarget(
    target,
    scope,
    groups,
    ThingUtils.logicPos2PixesPos(PLAYER_CELL.x, PLAYER_CELL.y),
    isForced,
    found,
  );
  return { most, ids: found.map(({ id }) => id).join(' ') };
};

beforeEach(async () => {
  setMaps('m1');
  await enterWorld();
});

test('targets are sorted by distance, after the selected one', () => {
  const [, far] = [
    addTarget('c', 3),
    addTarget('e', 5),
    addTarget('a', 1),
    addTarget('d', 4),
    addTarget('b', 2),
    addTarget('outside', 0, 4),
  ];
  addTarget('friend', 2, 0, FRIEND);
  addTarget('behind', -1);
  // Five candidates exceed the maximum of 3, so they are sorted to a b c d e, and then the
  // selected e moves to the front. The skill hits e, a and b.
  expect(hit(far, 'T2', '0;jx;40,10;1;3,0')).toEqual({ most: 3, ids: 'e a b c d' });
  expect(hit(undefined, 'T2', '0;jx;40,10;1;3,1').ids).toBe('e d c b a');
  // Five candidates don't exceed a maximum of 5, so sorting is skipped and the order of creation
  // remains.
  expect(hit(undefined, 'T2', '0;jx;40,10;1;5,0').ids).toBe('c e a d b');
});

test('the selected target is hit outside the area too, but after all others', () => {
  const outside = addTarget('outside', -1);
  addTarget('inside', 2);
  expect(hit(outside, 'T2', '0;sx;30,120;1;3,0').ids).toBe('inside outside');
  expect(hit(outside, 'T2', '0;sx;30,120;1;3,0', false).ids).toBe('inside');
});

test('friendly skills reach players, always with the caster; single-target skills need a target', () => {
  expect(hit(undefined, 'T3', '0;yx;36;;1')).toEqual({ most: 1, ids: OWN_ID });
  addTarget('neighbour', 2, 0, FRIEND, THING_USER);
  addTarget('monster', 1);
  // Two candidates exceed the maximum of 1, but the order is neither 1 nor 2, so the caster stays
  // in front and is the one who is hit.
  expect(hit(undefined, 'T3', '0;yx;36;;1').ids).toBe(`${OWN_ID} neighbour`);
  expect([hit(undefined, 'T0', ''), hit(undefined, 'T1', '')]).toEqual([
    { most: 100, ids: OWN_ID },
    { most: 0, ids: '' },
  ]);
});

test('keeps the selected enemy, and selects the nearest one if there is none or another is wanted', () => {
  const [near, next] = [addTarget('near', 1), addTarget('next', 3)];
  // Without `selects`, the enemy is only returned and the player's target stays `null`.
  expect([selectNearestTarget(false), GlobalData.playerData.targetId]).toEqual([near, null]);
  expect([selectNearestTarget(true), GlobalData.playerData.targetId]).toEqual([near, 'near']);
  // The target is already an enemy, so there is nothing to select and the result is `undefined`.
  expect(selectNearestTarget(true)).toBeUndefined();
  expect([selectNearestTarget(true, true), GlobalData.playerData.targetId]).toEqual([next, 'next']);
  // The current target wins here, although the other enemy is nearer.
  expect(selectNearestTarget(false)).toBe(next);
});

test('area skills hit other players on a battlefield, but not those who hunt nearby in the world', () => {
  const [, monster] = [addTarget('player', 1, 0, ENEMY, THING_USER), addTarget('monster', 2)];
  const around = (target?: Thing) => hit(target, 'T2', '0;jx;40,10;1;3,0').ids;
  // A selected monster spares players outside battlefields, even a hostile one who stands nearer.
  expect([selectNearestTarget(false), around(monster)]).toEqual([monster, 'monster']);
  GlobalData.playerData.curMapId = 'fmxzc1001';
  // The map id alone changes the outcome: the nearest enemy is now the player, while the selected
  // monster still comes first in the area.
  expect([selectNearestTarget(false)?.id, around(monster)]).toEqual(['player', 'monster player']);
});

test('a search along a line ends before a wall or at it, and moves nowhere if all is blocked', () => {
  const start = ThingUtils.logicPos2PixesPos(PLAYER_CELL.x, PLAYER_CELL.y);
  const right = { x: 1, y: 0 };
  blockCells([7, 5], [8, 5]);
  // The search starts at 180 pixels and comes back in steps of 10. The point at 90 is still in
  // blocked cell 7, the one at 80 is free.
  expect(findDirAttackPixelPos(start, right, 18).x).toBe(start.x + 80);
  expect(findDirAttackPixelPos(start, right, 18, true).x).toBe(start.x + 90);
  expect([findDirAttackPos(5, 5, 2, 3), findDirAttackPos(5, 5, 2, 3, true)]).toEqual([
    { x: 6, y: 5 },
    { x: 7, y: 5 },
  ]);
  blockCells([5, 5], [6, 5]);
  // All six points are blocked, so the start is returned without a check of its own cell, and
  // overwrites the values in the output.
  expect(findDirAttackPixelPos(start, right, 6, false, { x: 1, y: 1 })).toEqual(start);
});

test('finds the farthest cell to attack from on the player’s side, and a cell to retreat to', () => {
  const target = addTarget('far', 4);
  // Ranges 12 and 15 both round down to two cells from the target at 9,5. Range 0 is raised to one
  // cell.
  expect([findAttackPos('far', 12), findAttackPos('far', 15), findAttackPos('far')]).toEqual([
    { x: 7, y: 5 },
    { x: 7, y: 5 },
    { x: 8, y: 5 },
  ]);
  // At range 2 the squared distance 16 exceeds 4, so a cell two steps before the target is chosen.
  // At range 4 it equals 16, and the target's own cell is returned.
  expect([findOnePosCanAttack(target, 2), findOnePosCanAttack(target, 4)]).toEqual([
    { x: 7, y: 5 },
    { x: 9, y: 5 },
  ]);
  expect(findAttackPosReverse('far')).toEqual({ x: 4, y: 5 });
  blockCells([4, 5], [4, 6]);
  // Straight back and the diagonal below it are blocked, so the third try, the diagonal above,
  // succeeds.
  expect(findAttackPosReverse('far')).toEqual({ x: 4, y: 4 });
  blockCells([4, 4], [5, 4], [6, 4], [4, 5], [6, 5], [4, 6], [5, 6], [6, 6]);
  // With all eight neighbours blocked, the fallback is the cell towards the target, although it is
  // blocked too.
  expect(findAttackPosReverse('far')).toEqual({ x: 6, y: 5 });
});
