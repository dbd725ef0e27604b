import { Spine } from '@esotericsoftware/spine-pixi-v8';
import { BitmapText, Container, NineSliceSprite, Sprite, Text, TilingSprite } from 'pixi.js';
import { getRenderer, stage } from '../src/engine/game';
import { forgetLetters } from '../src/engine/texts/kept-letters';
import type { Show } from './scene';

type Maker = () => Container;

/**
 * Notes the pictures and texts of a tree, each where it stands, and makes them anew as often as asked; with `figures` also
 * whoever stands there.
 */
export function twinMaker(root: Container = stage, figures = false): Maker {
  const makers: Maker[] = [];
  const visit = (node: Container): void => {
    if (!node.visible) return;
    const maker = figures && node instanceof Spine ? actorMaker(node) : makerOf(node);
    if (maker) makers.push(inPlaceOf(node, maker));
    for (const child of node.children) visit(child);
  };
  visit(root);
  return () => new Container({ children: makers.map((make) => make()) });
}

/** The same pictures and texts side by side in one plain container. */
export const bareTwin = (root?: Container): Container => twinMaker(root)();

function inPlaceOf(node: Container, make: Maker): Maker {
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

/** The same figure, doing nothing yet. */
export function figureMaker({ skeleton: { data: skeletonData, skin }, state }: Spine): () => Spine {
  const { defaultMix } = state.data;
  return () => {
    const figure = new Spine({ skeletonData, autoUpdate: false });
    if (skin) figure.skeleton.setSkin(skin);
    figure.state.data.defaultMix = defaultMix;
    return figure;
  };
}

/** The same in its first pose. */
function actorMaker(actor: Spine): Maker {
  const makeFigure = figureMaker(actor);
  const name = actor.state.tracks[0]?.animation?.name;
  return () => {
    const figure = makeFigure();
    if (name) figure.state.setAnimation(0, name, true);
    figure.update(1 / 60);
    return figure;
  };
}

function makerOf(node: Container): Maker | null {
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

function* slicesIn(node: Container): Generator<NineSliceSprite> {
  if (!node.visible) return;
  if (node instanceof NineSliceSprite) yield node;
  for (const child of node.children) yield* slicesIn(child);
}

/** Panels and bars beside their copies in the twin, with room for how wide they are in each frame: bars sink. */
export function barsOf(root: Container, twin: Container) {
  const copies = [...slicesIn(twin)];
  return Array.from(slicesIn(root), (bar, i) => ({ bar, copy: copies[i]!, widths: [] as number[] }));
}

export function drawBare(container: Container): void {
  // PixiJS by itself keeps nothing that nobody shows.
  forgetLetters();
  getRenderer()!.render({ container });
}

/** A twin that is drawn again and again, perhaps with something that moves. */
export function bareShow(twin: Container, move: (index: number) => void = () => {}): Show {
  return {
    frame(index) {
      move(index);
      drawBare(twin);
    },
    end: () => twin.destroy({ children: true }),
  };
}
