import { PageScreen } from '../../gallery/gallery';
import { pages } from '../../gallery/page';
import { flexCount } from '../../src/engine/flex';
import { drawFrame, stage } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import { textureCount } from '../../src/engine/pictures/assets';
import type { Scene, Show } from '../scene';
import { bareShow, bareTwin } from '../twin';

export const drawn = { texts: 0 };
for (const kind of ['fillText', 'strokeText', 'measureText'] as const) {
  const draw = CanvasRenderingContext2D.prototype[kind] as (...args: unknown[]) => never;
  CanvasRenderingContext2D.prototype[kind] = function (this: CanvasRenderingContext2D, ...args: unknown[]) {
    drawn.texts++;
    return draw.apply(this, args);
  };
}

/** What nobody should do anew while everything only moves. */
export const redone = () => ({ texts: drawn.texts, layouts: flexCount.passes, pictures: textureCount() });

const open = (): PageScreen => {
  const screen = make(PageScreen, { page: pages[0]! });
  stage.addChild(screen.node);
  drawFrame(0);
  return screen;
};

function ours(): Show {
  const screen = open();
  return { frame: () => drawFrame(1 / 60), end: () => screen.destroy() };
}

function bare(): Show {
  const screen = open();
  const twin = bareTwin();
  screen.destroy();
  return bareShow(twin);
}

/** A still screen: nothing is laid out, no text is touched, no node is made. */
export const idle: Scene = {
  name: 'gallery idle',
  ours,
  bare,
  counts: () => ({ layouts: flexCount.passes, texts: drawn.texts, nodes: Node.count }),
};
