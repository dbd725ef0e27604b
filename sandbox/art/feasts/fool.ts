import type { Hex } from '../draw/colour.ts';
import { oval } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { classLook } from '../figures/classes-and-races.ts';
import { enlarged, figure } from '../figures/figure.ts';
import { HATS } from '../figures/outlines.ts';
import { drawBust } from '../models.ts';
import type { Rig } from '../rig/rig.ts';
import { drawThing, type Thing } from './drawing.ts';

/** Paper fish that is stuck on somebody's back. */
export const fish = (colour: Hex): Thing => [
  ['form', colour, 'M0 0Q16 14 12 34Q9 46 0 54Q-9 46 -12 34Q-16 14 0 0ZM0 50L12 68Q0 62 -12 68Z', { edge: 1.8 }],
  ['line', 'white', 2.4, 'M-8 28Q0 34 8 28M-8 37Q0 43 8 37'],
  ['fill', 'ink', oval(-4, 14, 2.2) + oval(5, 14, 2.2)],
];

/** Guard who wears his helmet the wrong way round. */
export function guard(): Rig {
  const rig = figure('human_warrior', { bareheaded: true });
  const { colours } = classLook('warrior');
  const helmet = enlarged((g) => {
    g.scale(-1, 1);
    paint<keyof typeof colours>(g, HATS.helm, colours);
  });
  const head: Rig['parts'][string] = (g) => {
    g.save();
    rig.parts.head!(g);
    g.restore();
    helmet(g);
  };
  return { ...rig, parts: { ...rig.parts, head } };
}

/** Draws the portrait of the guard, with the paper fish on his helmet. */
export function drawFool(): Buffer {
  const rig = guard();
  const head: Rig['parts'][string] = (g) => {
    g.save();
    rig.parts.head!(g);
    g.restore();
    drawThing(g, fish('#f7c64b'), { x: -14, y: -66, size: 0.8, degrees: 24 });
  };
  return drawBust({ ...rig, parts: { ...rig.parts, head } });
}
