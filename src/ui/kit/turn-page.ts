import { touches } from '../../engine/game';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from './appear';

const WAY = 16;
const SECONDS = 0.16;

let pressed = 0;
touches.on('press', ({ x }) => {
  pressed = x;
});

/**
 * Brings in the content of another tab from the side on which that tab was touched. `before` is where the last one was
 * touched; the answer is the place of this one.
 */
export function turnPage(node: Node, before: number): number {
  stopMotions(node);
  node.alpha = 0;
  if (!motion.isReduced) node.x = pressed < before ? -WAY : WAY;
  move(node).to(SECONDS, { alpha: 1, x: 0 }, 'cubicOut').start();
  return pressed;
}
