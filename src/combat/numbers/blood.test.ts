/*
 * Tests floating numbers in a small world with the player and a wolf on the same spot. Importing
 * `./register` fills the pools that `playBlood` draws from, and `passSeconds` moves the clock
 * through the phases of a number's motion.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { ThingType } from '../../core/constants/codes';
import { PoolManager } from '../../core/content/pool-manager';
import { GlobalConfig } from '../../core/global-config';
import { NET_ATT } from '../../core/record/net-att';
import { stage } from '../../engine/game';
import { Node } from '../../engine/node';
import { createNetData, openWorld, passSeconds, serveModels } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { playBlood } from './blood';
import { FontType } from './fonts';
import './register';

let own: Thing;
let wolf: Thing;

beforeEach(() => {
  serveModels('player/figure');
  stage.addChild(new PoolManager().node);
  const set = openWorld();
  const put = (id: string, type: number) =>
    set.add(createNetData(id, { [NET_ATT.net_type]: type, [NET_ATT.net_x]: 8, [NET_ATT.net_y]: 8 })) as Thing;
  own = put('own', ThingType.THING_SELF);
  wolf = put('wolf', ThingType.THING_MONSTER);
  passSeconds(0.1);
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

const numbers = () => wolf.home.scene.topNode.nodes;

it('a number appears with the hit, drifts in its direction and returns to the pool', () => {
  own.dir = 3;
  playBlood(wolf, '-120', FontType.PlayerAtk, 200, own);
  const [number] = numbers();
  expect(number!.visible).toBe(false);
  // 20 ms after the delay of 200 ms, the number is still shrinking from 1.5 times its size.
  passSeconds(0.22);
  expect([number!.visible, number!.x - wolf.node.x]).toEqual([true, 50]);
  expect(number!.scale.x).toBeGreaterThan(1.2);
  const { y } = number!;
  // 0.62 s after it appeared, the drift, which ends at 0.55 s, is complete, but the number is
  // still fading.
  passSeconds(0.6);
  expect(number!.x - wolf.node.x).toBeGreaterThanOrEqual(100);
  expect(number!.y).toBeLessThanOrEqual(y - 50);
  passSeconds(0.3);
  expect(numbers()).toEqual([]);
  // An unchanged node count proves that the second number reuses the recycled node.
  const { count } = Node;
  playBlood(wolf, 's', FontType.PlayerAtk, 0, own);
  expect([Node.count, numbers()[0]!.visible]).toEqual([count, true]);
});

it('without an attacker, the number drifts behind the target', () => {
  wolf.dir = 3;
  playBlood(wolf, '+5', FontType.HuiFu);
  expect(numbers()[0]!.x - wolf.node.x).toBe(-50);
});

it('shows few numbers of other players’ fights, and none while the game is in the background', () => {
  // The wolf as its own attacker makes these hits of others, which are capped at two per target.
  for (let i = 0; i < 9; i++) playBlood(wolf, '-1', FontType.PlayerAtk, 0, wolf);
  expect(numbers().length).toBe(2);
  GlobalConfig.isInBackground = true;
  playBlood(wolf, '-1', FontType.PlayerAtk, 0, own);
  // Reset before the check, so that a failure can't leave the flag set for later tests.
  GlobalConfig.isInBackground = false;
  expect(numbers().length).toBe(2);
});

it('a number at the edge of the screen is fully visible', () => {
  const { view } = wolf.home.scene.camera;
  // The wolf stands 10 pixels from the right edge, so an offset of 50 would centre the number 40
  // pixels outside.
  wolf.setPositionByMove(view.x + view.width - 10, 500);
  own.dir = 3;
  playBlood(wolf, 'b-1234567', FontType.PlayerAtk, 0, own);
  const edges = () => numbers().map(({ x, width }) => x + width / 2 - view.x - view.width);
  passSeconds(0.2);
  expect(edges()[0]).toBeLessThan(1);
  passSeconds(0.3);
  expect(edges()[0]).toBeLessThan(1);
});
