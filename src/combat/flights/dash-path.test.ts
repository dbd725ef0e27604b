/*
 * Tests what a monster's rush shows, by delivering its path message to a world with one creature
 * and looking at the effects on the map. The two cases send the same path and differ in `type`: 0
 * shows the warnings for both parts together, 1 leaves effects one after another as time passes.
 * `seen` turns visible effects into strings of position and angle for the expectations.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { waitForFiles } from '../../engine/testing/files';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import { createNetData, openWorld, passSeconds, serveModels } from '../../world/things/testing';
import type { ThingSet } from '../../world/things/thing-set';
import './register';

const point = (x: number, y: number) => ({ x, y, px: x * 60, py: y * 60 });
/** Two straight parts of six cells each, and a point that belongs to no part. */
const points = [point(0, 0), point(6, 0), point(6, 0), point(6, 6), point(9, 9)];

let home: ThingSet;

beforeEach(async () => {
  serveModels('player/figure', 'effect/juxingyujing', 'effect/dust');
  // Both this row and the creature `1` are needed: if either is absent, the handler returns before
  // it shows anything.
  setTable(DataFileName.SkillData, [{ realId: '25036001', id: 25036, selfEffect: [['dust']] }]);
  home = openWorld();
  home.add(createNetData('1'));
  await waitForFiles();
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

/** Positions and rotations of the visible effects. */
const seen = () =>
  [home.scene.mapEffectNode, home.scene.thingNode].flatMap(({ nodes }) =>
    nodes.flatMap((node) => {
      const effect = node.getComponent(EffectSpineComponent);
      return effect?.visible ? [`${node.x},${node.y} ${Math.round(node.angle)}°`] : [];
    }),
  );

it('each part of a rush has a warning, the camera zooms out and the monster is deselected', async () => {
  const zoom = vi.fn();
  const stop = EventCenter.instance.on(EventType.SCENE_TWEEN_ZOOM, zoom);
  GlobalData.playerData.targetId = '1';
  messages.deliver(MsgId.S2C_118, { realId: '25036001', id: '1', points, pathTime: 1000, type: 0 });
  await waitForFiles();
  passSeconds(0.1);
  expect(seen()).toEqual(['0,0 0°', '360,0 90°']);
  // Five points make two parts, and the odd last one is dropped. Two parts of 1 second, plus 1
  // second for the warning, give the 3 seconds at zoom 0.6.
  expect([GlobalData.playerData.targetId, zoom.mock.calls]).toEqual([null, [[0.6, 3]]]);
  stop();
});

it('without a warning, the monster leaves effects along its path', async () => {
  messages.deliver(MsgId.S2C_118, { realId: '25036001', id: '1', points, pathTime: 1000, type: 1 });
  await waitForFiles();
  const places = new Set<string>();
  const look = () => {
    for (const one of seen()) places.add(one);
  };
  // Each part takes 1 second, so 0.9 seconds stay within the first, horizontal one.
  passSeconds(0.9, look);
  expect([...places]).toEqual(['0,0 0°', '120,0 0°', '240,0 0°']);
  passSeconds(1, look);
  // After 1.9 seconds the second part has added three more places.
  expect(places.size).toBe(6);
});
