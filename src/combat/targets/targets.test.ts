import { beforeEach, expect, test } from 'vitest';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { ThingUtils } from '../../world/geometry/thing-utils';
import { MapGrid } from '../../world/grid/map-grid';
import { enterWorld, OWN, setMaps } from '../../world/player/testing';
import { bagOf } from '../../world/things/testing';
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
/** Where the player stands. */
const HOME = { x: 5, y: 5 };

/** So many cells from the player. */
function put(id: string, dx: number, dy = 0, relation: number = ENEMY, type: number = THING_MONSTER): Thing {
  const values = { [NET_ATT.net_type]: type, [NET_ATT.net_pk_relation]: relation };
  const thing = ThingManager.instance.setOf()!.add(bagOf(id, values)) as Thing;
  thing.setLogicPos(HOME.x + dx, HOME.y + dy);
  return thing;
}

/** A map of ten by ten cells on which these can't be walked. */
function wall(...cells: readonly (readonly [x: number, y: number])[]): void {
  const bare = () => new Uint8Array(100);
  const blocked = bare();
  for (const [x, y] of cells) blocked[y * 10 + x] = 1;
  MapGrid.current = new MapGrid(10, 10, { blocked, translucent: bare(), areas: bare() });
}

const hit = (target: Thing | undefined, scope: string, pars: string, isForced = true) => {
  const found: Thing[] = [];
  const groups = pars.split(';').map((group) => group.split(','));
  const most = getRangeTarget(target, scope, groups, ThingUtils.logicPos2PixesPos(HOME.x, HOME.y), isForced, found);
  return { most, ids: found.map(({ id }) => id).join(' ') };
};

beforeEach(async () => {
  setMaps('m1');
  await enterWorld();
});

test('the nearest come first, and before them whom the player has chosen', () => {
  const [, far] = [put('c', 3), put('e', 5), put('a', 1), put('d', 4), put('b', 2), put('outside', 0, 4)];
  put('friend', 2, 0, FRIEND);
  put('behind', -1);
  expect(hit(far, 'T2', '0;jx;40,10;1;3,0')).toEqual({ most: 3, ids: 'e a b c d' });
  expect(hit(undefined, 'T2', '0;jx;40,10;1;3,1').ids).toBe('e d c b a');
  expect(hit(undefined, 'T2', '0;jx;40,10;1;5,0').ids).toBe('c e a d b');
});

test('whom the player has chosen is hit outside the area too, but after all others', () => {
  const outside = put('outside', -1);
  put('inside', 2);
  expect(hit(outside, 'T2', '0;sx;30,120;1;3,0').ids).toBe('inside outside');
  expect(hit(outside, 'T2', '0;sx;30,120;1;3,0', false).ids).toBe('inside');
});

test('help goes to players and never leaves the caster out; a single blow needs somebody', () => {
  expect(hit(undefined, 'T3', '0;yx;36;;1')).toEqual({ most: 1, ids: OWN });
  put('neighbour', 2, 0, FRIEND, THING_USER);
  put('monster', 1);
  expect(hit(undefined, 'T3', '0;yx;36;;1').ids).toBe(`${OWN} neighbour`);
  expect([hit(undefined, 'T0', ''), hit(undefined, 'T1', '')]).toEqual([
    { most: 100, ids: OWN },
    { most: 0, ids: '' },
  ]);
});

test('he stays with his enemy, and turns to the nearest one when he has none or wants another', () => {
  const [near, next] = [put('near', 1), put('next', 3)];
  expect([selectNearestTarget(false), GlobalData.playerData.targetId]).toEqual([near, null]);
  expect([selectNearestTarget(true), GlobalData.playerData.targetId]).toEqual([near, 'near']);
  expect(selectNearestTarget(true)).toBeUndefined();
  expect([selectNearestTarget(true, true), GlobalData.playerData.targetId]).toEqual([next, 'next']);
  expect(selectNearestTarget(false)).toBe(next);
});

test('out in the world players have nothing to fear from whoever hunts beside them, on a battlefield they have', () => {
  const [, monster] = [put('player', 1, 0, ENEMY, THING_USER), put('monster', 2)];
  const around = (target?: Thing) => hit(target, 'T2', '0;jx;40,10;1;3,0').ids;
  expect([selectNearestTarget(false), around(monster)]).toEqual([monster, 'monster']);
  GlobalData.playerData.curMapId = 'fmxzc1001';
  expect([selectNearestTarget(false)?.id, around(monster)]).toEqual(['player', 'monster player']);
});

test('a way ends before a wall, or at it; where all is blocked nobody moves', () => {
  const start = ThingUtils.logicPos2PixesPos(HOME.x, HOME.y);
  const right = { x: 1, y: 0 };
  wall([7, 5], [8, 5]);
  expect(findDirAttackPixelPos(start, right, 18).x).toBe(start.x + 80);
  expect(findDirAttackPixelPos(start, right, 18, true).x).toBe(start.x + 90);
  expect([findDirAttackPos(5, 5, 2, 3), findDirAttackPos(5, 5, 2, 3, true)]).toEqual([
    { x: 6, y: 5 },
    { x: 7, y: 5 },
  ]);
  wall([5, 5], [6, 5]);
  expect(findDirAttackPixelPos(start, right, 6, false, { x: 1, y: 1 })).toEqual(start);
});

test('he attacks from his own side as far off as he can, and gets away from whom he fears', () => {
  const target = put('far', 4);
  expect([findAttackPos('far', 12), findAttackPos('far', 15), findAttackPos('far')]).toEqual([
    { x: 7, y: 5 },
    { x: 7, y: 5 },
    { x: 8, y: 5 },
  ]);
  expect([findOnePosCanAttack(target, 2), findOnePosCanAttack(target, 4)]).toEqual([
    { x: 7, y: 5 },
    { x: 9, y: 5 },
  ]);
  expect(findAttackPosReverse('far')).toEqual({ x: 4, y: 5 });
  wall([4, 5], [4, 6]);
  expect(findAttackPosReverse('far')).toEqual({ x: 4, y: 4 });
  wall([4, 4], [5, 4], [6, 4], [4, 5], [6, 5], [4, 6], [5, 6], [6, 6]);
  expect(findAttackPosReverse('far')).toEqual({ x: 6, y: 5 });
});
