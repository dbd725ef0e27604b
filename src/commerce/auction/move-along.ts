import { Flex } from '../../engine/flex';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';

const SECONDS = 0.16;

/** On its parent: where that goes is another matter. */
const topOf = (node: Node): number => node.parentNode!.toLocal({ x: 0, y: 0 }, node).y;

/** Changes how high something is, so that one sees where those below it go. */
export function moveAlong(nodes: readonly Node[], change: () => void): void {
  const before = new Map(nodes.filter(({ isShown }) => isShown).map((node) => [node, topOf(node)]));
  change();
  if (motion.isReduced) return;
  Flex.layOut();
  for (const [node, top] of before) {
    if (!node.isShown) continue;
    const way = top - topOf(node);
    if (!way) continue;
    stopMotions(node);
    node.y += way;
    move(node).to(SECONDS, { y: 0 }, 'cubicOut').start();
  }
}
