import { Spine } from '@esotericsoftware/spine-pixi-v8';
import { BitmapText, Container, NineSliceSprite, Sprite, Text, TilingSprite } from 'pixi.js';
import { getRenderer, stage } from '../src/engine/game';
import { clearTextCache } from '../src/engine/texts/text-cache';
import type { Show } from './scene';

type Maker = () => Container;

/**
 * Records the pictures and texts of a tree with their positions. Returns a function that creates a copy with plain
 * PixiJS. `figures`: includes skeletons.
 */
export function recordCopy(root: Container = stage, figures = false): Maker {
  const makers: Maker[] = [];
  const visit = (node: Container): void => {
    if (!node.visible) return;
    const maker = figures && node instanceof Spine ? poseMaker(node) : copyMaker(node);
    if (maker) makers.push(withPosition(node, maker));
    for (const child of node.children) visit(child);
  };
  visit(root);
  return () => new Container({ children: makers.map((make) => make()) });
}

/** Copies pictures and texts side by side into a single plain container. */
export const copyPictures = (root?: Container): Container => recordCopy(root)();

function withPosition(node: Container, make: Maker): Maker {
  const matrix = node.getGlobalTransform();
  const { tint, alpha } = node;
  return () => {
    const copy = make();
    copy.setFromMatrix(matrix);
    copy.tint = tint;
    copy.alpha = alpha;
    return copy;
  };
}

/** Returns a function that creates the same skeleton, without an animation. */
export function figureMaker({ skeleton: { data: skeletonData, skin }, state }: Spine): () => Spine {
  const { defaultMix } = state.data;
  return () => {
    const figure = new Spine({ skeletonData, autoUpdate: false });
    if (skin) figure.skeleton.setSkin(skin);
    figure.state.data.defaultMix = defaultMix;
    return figure;
  };
}

/** Returns a function that creates the same skeleton in the first pose of its animation. */
function poseMaker(actor: Spine): Maker {
  const makeFigure = figureMaker(actor);
  const name = actor.state.tracks[0]?.animation?.name;
  return () => {
    const figure = makeFigure();
    if (name) figure.state.setAnimation(0, name, true);
    figure.update(1 / 60);
    return figure;
  };
}

function copyMaker(node: Container): Maker | null {
  if (node instanceof Text || node instanceof BitmapText) {
    const { text, style, anchor } = node;
    const options = { text, style, anchor: { x: anchor.x, y: anchor.y } };
    return node instanceof Text ? () => new Text(options) : () => new BitmapText(options);
  }
  if (node instanceof Sprite) {
    const { texture, anchor } = node;
    const options = { texture, anchor: { x: anchor.x, y: anchor.y } };
    return () => new Sprite(options);
  }
  if (node instanceof TilingSprite) {
    const { texture, width, height } = node;
    return () => new TilingSprite({ texture, width, height });
  }
  if (!(node instanceof NineSliceSprite)) return null;
  const { texture, leftWidth, rightWidth, topHeight, bottomHeight, width, height } = node;
  return () => new NineSliceSprite({ texture, leftWidth, rightWidth, topHeight, bottomHeight, width, height });
}

function* findSlices(node: Container): Generator<NineSliceSprite> {
  if (!node.visible) return;
  if (node instanceof NineSliceSprite) yield node;
  for (const child of node.children) yield* findSlices(child);
}

/**
 * Returns all panels and bars with their copies in the twin. `widths` is for the width in each frame, as the length of
 * bars changes.
 */
export function pairBars(root: Container, twin: Container) {
  const copies = [...findSlices(twin)];
  return Array.from(findSlices(root), (bar, i) => ({ bar, copy: copies[i]!, widths: [] as number[] }));
}

export function drawContainer(container: Container): void {
  // The game releases unused letters, which PixiJS doesn't do by itself.
  clearTextCache();
  getRenderer()!.render({ container });
}

/** Draws a copy again and again. `move` can change it before each frame. */
export function repeatDrawing(twin: Container, move: (index: number) => void = () => {}): Show {
  return {
    frame(index) {
      move(index);
      drawContainer(twin);
    },
    end: () => twin.destroy({ children: true }),
  };
}
