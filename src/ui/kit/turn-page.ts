import { touches } from '../../engine/game';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from './appear';

const SLIDE_DISTANCE = 16;
const SLIDE_SECONDS = 0.16;

let pressedX = 0;
touches.on('press', ({ x }) => {
  pressedX = x;
});

/**
 * Slides in the content of another tab from the side on which the tab was tapped. `before` is the x position at which
 * the previous tab was tapped; returns that of the current one.
 */
export function turnPage(node: Node, before: number): number {
  stopMotions(node);
  node.alpha = 0;
  if (!motion.isReduced) node.x = pressedX < before ? -SLIDE_DISTANCE : SLIDE_DISTANCE;
  animate(node).to(SLIDE_SECONDS, { alpha: 1, x: 0 }, 'cubicOut').start();
  return pressedX;
}
