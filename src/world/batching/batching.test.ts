/*
 * Tests the sorting and hiding of nodes by rendering frames and comparing the labels in the order
 * in which PixiJS draws them. `show` puts views on the stage, `sort` gives a node a `GDcRun`, and
 * `draw` surrounds a render with the two events on which `GDcManager` rearranges children and puts
 * them back. The manager is shared, so its switches are set before each test and cleared after it.
 */
import { CanvasRenderer, type Container, DOMAdapter, Graphics, Sprite, Text, Texture, TextureSource } from 'pixi.js';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { drawEvents } from '../../engine/drawing';
import { stage } from '../../engine/game';
import { Node } from '../../engine/node';
import { GDcConfig } from './config';
import { GDcManager } from './manager';
import { GDcRun } from './run';
import { GDcCutType, GDcRunMode, GDcRunSortType } from './types';

const renderer = new CanvasRenderer();
const drawn: string[] = [];

beforeAll(async () => {
  // Callbacks passed to this stub never run, so it can't start frames between the calls of `draw`.
  vi.stubGlobal('requestAnimationFrame', () => 0);
  await renderer.init({ canvas: DOMAdapter.get().createCanvas(1, 1), skipExtensionImports: true });
  const { blendMode } = renderer.renderPipes;
  const push = blendMode.pushBlendMode.bind(blendMode);
  // PixiJS calls this function for each view that it draws.
  blendMode.pushBlendMode = (view, ...rest) => {
    drawn.push((view as Container).label);
    push(view, ...rest);
  };
});

beforeEach(() => {
  Object.assign(GDcManager.instance, { enable: true, enableSort: true });
});

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
  Object.assign(GDcManager.instance, { enable: false, enableSort: false });
  // Once the last `GDcRun` is gone, the manager must have removed its listeners, or they would act
  // in later tests.
  expect([drawEvents.listenerCount('before'), drawEvents.listenerCount('after')]).toEqual([0, 0]);
});

/** Labels of what is drawn, from the lowest to the topmost. PixiJS walks through the tree only after a change. */
function draw(): string {
  drawn.length = 0;
  drawEvents.emit('before');
  renderer.render({ container: stage });
  drawEvents.emit('after');
  return drawn.join(' ');
}

/**
 * All pictures share it, because sprites are grouped by the source of their texture.
 */
const texture = new Texture({ source: new TextureSource({ width: 10, height: 10 }) });
const picture = (label: string, x: number) => new Sprite({ label, x, texture });
const text = (label: string, x: number) => new Text({ label, x, text: 'K' });
const shape = (label: string, x: number) => new Graphics({ label, x }).rect(0, 0, 10, 10).fill('red');

function show(...views: Container[]): Node {
  const node = new Node();
  node.addChild(...views);
  return stage.addChild(node);
}

function sort(node: Node): GDcRun {
  return Object.assign(node.addComponent(GDcRun), { mode: GDcRunMode.Normal, sortType: GDcRunSortType.Auto });
}

// In the first case nothing overlaps, so C can join A below B, which takes two draw calls rather
// than three. In the second, C starts at 105, over the letter at 100, and must stay above it.
test.each([
  ['A C B', [picture('A', 0), text('B', 100), picture('C', 200)]],
  ['A B C', [picture('A', 0), text('B', 100), picture('C', 105)]],
  ['x y K3 K1 K5', [text('K1', 0), shape('x', 100), text('K3', 200), shape('y', 300), text('K5', 400)]],
])('nodes are grouped to save draw calls, unless that would change the picture: %s', (order, views) => {
  sort(show(...views));
  expect(draw()).toBe(order);
});

test('nodes behind a cover aren’t drawn', () => {
  sort(show(picture('behind', 0)));
  const cover = show(picture('cover', 0)).addComponent(GDcConfig);
  // This hides only what is drawn earlier, so `front` stays although it lies at the same place.
  cover.cover = GDcCutType.All;
  show(picture('front', 0));
  expect(draw()).toBe('cover front');
});

test('the order of the children changes only while a frame is drawn', () => {
  const [first, second] = [new Node(), new Node()];
  first.addChild(picture('picture1', 0), text('text1', 50));
  second.addChild(picture('picture2', 100), text('text2', 150));
  const run = sort(show(first, second));
  show(picture('sibling', 0));
  // Includes the parents, so that a view left in another order or under another parent is noticed.
  const treeOf = ({ uid, parent, children }: Container): unknown => [uid, parent?.uid, children.map(treeOf)];
  const tree = treeOf(stage);

  expect(draw()).toBe('picture1 picture2 text1 text2 sibling');
  expect(treeOf(stage)).toEqual(tree);
  second.x = 200;
  draw();
  // Sorted views must still move with their own node: 200 + 100 and 200 + 150.
  expect(second.children.map((view) => view.worldTransform.tx)).toEqual([300, 350]);
  run.enabled = false;
  expect(draw()).toBe('picture1 text1 picture2 text2 sibling');
});
