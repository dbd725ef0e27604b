/*
 * Compares a gallery page that stands still with a plain copy of its pictures. Both versions open
 * the page in the same way, but the bare one copies it, destroys it and then draws only the copy.
 * Importing this module also wraps three text methods of the canvas, so drawCounts covers text
 * work from anywhere on the page.
 */
import { PageScreen } from '../../gallery/gallery';
import { pages } from '../../gallery/page';
import { layoutCounts } from '../../src/engine/flex';
import { drawFrame, stage } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import { textureCount } from '../../src/engine/pictures/assets';
import { copyPictures, repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';

export const drawCounts = { texts: 0 };
for (const kind of ['fillText', 'strokeText', 'measureText'] as const) {
  const draw = CanvasRenderingContext2D.prototype[kind] as (...args: unknown[]) => never;
  CanvasRenderingContext2D.prototype[kind] = function (this: CanvasRenderingContext2D, ...args: unknown[]) {
    // Counts calls and not texts: one that is measured, filled and stroked adds at least three.
    drawCounts.texts++;
    // Passes on the result, as callers of measureText need the metrics.
    return draw.apply(this, args);
  };
}

/** Counts work that isn't necessary while pictures only move: written texts, layouts and new textures. */
export const countRedrawing = () => ({
  texts: drawCounts.texts,
  layouts: layoutCounts.passes,
  pictures: textureCount(),
});

const open = (): PageScreen => {
  const screen = make(PageScreen, { page: pages[0]! });
  stage.addChild(screen.node);
  drawFrame(0);
  return screen;
};

function openGameVersion(): Show {
  const screen = open();
  return { frame: () => drawFrame(1 / 60), end: () => screen.destroy() };
}

function openBareVersion(): Show {
  const screen = open();
  const twin = copyPictures();
  // Only after the copy, which is taken from the open page.
  screen.destroy();
  return repeatDrawing(twin);
}

/** A still screen: nothing is laid out, no text is written, no node is created. */
export const idle: Scene = {
  name: 'gallery idle',
  ours: openGameVersion,
  bare: openBareVersion,
  counts: () => ({ layouts: layoutCounts.passes, texts: drawCounts.texts, nodes: Node.count }),
};
