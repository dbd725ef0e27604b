import { Flex } from '../../engine/flex';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';

const LAYOUT_MOVE_SECONDS = 0.16;

/** Top of a node in its parent's coordinates, so that movement of the parent doesn't count. */
const topOf = (node: Node): number => node.parentNode!.toLocal({ x: 0, y: 0 }, node).y;

/** Changes a layout, then moves the nodes smoothly from their old height to the new one. */
export function animateLayoutChange(nodes: readonly Node[], change: () => void): void {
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
    animate(node).to(LAYOUT_MOVE_SECONDS, { y: 0 }, 'cubicOut').start();
  }
}
