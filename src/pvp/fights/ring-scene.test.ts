/*
 * Checks that the ring's camera keeps to the middle between the two front fighters after they are
 * shifted, while two other things lie far to the left.
 */
import '../../net/schemas';
import { expect, test } from 'vitest';
import '../../combat/feature';
import { ThingType } from '../../core/constants/codes';
import { stage } from '../../engine/game';
import { Node } from '../../engine/node';
import { passSeconds, serveModels } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { RingScene } from './ring-scene';
import { sampleTeams } from './sample-fighters';
import { sampleLog } from './sample-log';

test('the camera follows the fighters, and ignores traps and summoned beasts', () => {
  serveModels('player/figure');
  const [attackers, defenders] = sampleTeams();
  const scene = new RingScene();
  const around = stage.addChild(new Node('around'));
  around.setSize(750, 1334);
  around.addChild(scene.node);
  scene.open(sampleLog([attackers.slice(0, 2), defenders.slice(0, 2)], 6000));
  passSeconds(0.1);
  // Relies on the order of the log: both attackers, then both defenders.
  const [one, beast, other, trap] = [...scene.home.all()] as [Thing, Thing, Thing, Thing];
  const fighters = [one, other];
  const aside = () => {
    const { x, width } = scene.camera.view;
    const places = fighters.map(({ node }) => node.x);
    return Math.abs((Math.min(...places) + Math.max(...places)) / 2 - x - width / 2);
  };
  // The two others can't shift the middle yet: columns 1 and 12 have the same one, 6.5, as the
  // fighters' columns 3 and 10.
  expect(aside()).toBeLessThan(1);
  Object.assign(beast, { type: ThingType.THING_FOLLOWER });
  Object.assign(trap, { type: ThingType.THING_TRAP });
  for (const { node } of [beast, trap]) node.x = 0;
  for (const one of fighters) one.setPositionByMove(one.node.x + 300, one.node.y);
  // Each step closes about 22% of the gap, so 25 steps would leave less than a pixel of a
  // 300-pixel shift.
  for (let i = 0; i < 25; i++) {
    scene.advance(0.1);
    passSeconds(0.1);
  }
  expect(aside()).toBeLessThan(30);
});
