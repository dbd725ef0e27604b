/*
 * Runs a whole `MainScene` on the stage, frame by frame, to check how zoom, name sizes and draw
 * order work together. The scene reads its default zoom from the scale of its parent node, so the
 * setup builds that parent first.
 */
import { beforeEach, expect, test } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { SetManager } from '../../core/set-manager';
import { stage } from '../../engine/game';
import { Node } from '../../engine/node';
import { runSeconds } from '../../engine/testing/finger';
import { MainScene } from './main-scene';

let scene: MainScene;
beforeEach(() => {
  const main = new Node('main');
  const layer = main.addChild(new Node('scene'));
  // The camera expects its parent to be scaled around its centre, which lies in the middle of the
  // 750 × 1334 view.
  layer.setAnchor(0.5, 0.5);
  layer.setSize(750, 1334);
  layer.position.set(375, 667);
  stage.addChild(main);
  scene = new MainScene();
  layer.addChild(scene.node);
  scene.camera.lookAt({ x: 1000, y: 1000 });
  runSeconds(0.1);
});

/**
 * Point of the map that appears in the middle of the screen.
 */
const middle = () => scene.thingNode.toLocal({ x: 375, y: 667 });

test('the camera zooms smoothly, and returns to its previous zoom', () => {
  SetManager.setSceneZoom(2);
  runSeconds(0.02);
  expect([scene.camera.zoom, middle().x]).toEqual([2, expect.closeTo(1000)]);
  EventCenter.instance.emit(EventType.SCENE_TWEEN_ZOOM, 0.5);
  // Half of the 0.5 seconds has passed, so the zoom is midway between 2 and 0.5.
  runSeconds(0.25);
  expect(scene.camera.zoom).toBeCloseTo(1.25, 1);
  runSeconds(0.3);
  expect([scene.camera.zoom, scene.camera.view.width, middle().y]).toEqual([0.5, 1500, expect.closeTo(1000)]);
  // Returns to the default of 2, although 0.5 was requested without a time limit.
  scene.resetZoom();
  runSeconds(0.02);
  expect(scene.camera.zoom).toBe(2);
});

test('a temporary zoom ends by itself, and names keep their size', () => {
  const name = scene.headNode.addChild(new Node('name'));
  const seen = () => [scene.camera.zoom, name.scale.x * scene.camera.zoom];
  EventCenter.instance.emit(EventType.SCENE_TWEEN_ZOOM, 0.8);
  runSeconds(0.6);
  EventCenter.instance.emit(EventType.SCENE_TWEEN_ZOOM, 0.5, 3);
  // The temporary zoom takes 0.5 seconds to glide, 3 to wait and 0.5 to glide back. After 2
  // seconds it is waiting, after 4.2 it is over.
  runSeconds(2);
  expect(seen()).toEqual([0.5, 1]);
  runSeconds(2.2);
  expect(seen()).toEqual([0.8, 1]);
});

test('entities further down cover the others, and nothing is sorted while their order is right', () => {
  const { thingNode } = scene;
  const [a, b, c] = ['a', 'b', 'c'].map((name, i) => {
    const node = thingNode.addChild(new Node(name));
    thingNode.setOrder(node, i * 100);
    return node;
  }) as [Node, Node, Node];
  const order = () => thingNode.nodes.map(({ label }) => label).join('');
  // Cleared by hand, because adding the nodes changed the structure, and the flag must show
  // whether `sort` did anything.
  thingNode.renderGroup.structureDidChange = false;
  thingNode.setOrder(a, 90);
  runSeconds(0.02);
  expect([order(), thingNode.renderGroup.structureDidChange]).toEqual(['abc', false]);
  thingNode.setOrder(a, 250);
  thingNode.setOrder(b, 150);
  // Long enough to include a check, which `sort` may put off for up to four frames.
  runSeconds(0.1);
  expect([order(), thingNode.renderGroup.structureDidChange]).toEqual(['bca', true]);
  c.destroy();
  runSeconds(0.02);
  expect(order()).toBe('ba');
});
