/*
 * Finds out what can be seen of the node tree. A hidden or fully transparent node is left out with
 * all its descendants, and the rectangle of a node is cut to whatever clips it. `hasArea` tells
 * whether anything is left of it.
 */
import { stage } from './game';
import { Node } from './node';

interface Rectangle {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** All nodes that are shown, the top-most last. */
export function shownNodes(node: Node = stage, found: Node[] = []): Node[] {
  if (!node.visible || node.alpha === 0) return found;
  found.push(node);
  for (const child of node.children) if (child instanceof Node) shownNodes(child, found);
  return found;
}

/** The rectangle of a node on the stage, without the parts that are clipped. */
export function visibleArea(node: Node): Rectangle {
  const a = node.toGlobal({ x: 0, y: 0 });
  const b = node.toGlobal({ x: node.width, y: node.height });
  const area = {
    left: Math.min(a.x, b.x),
    top: Math.min(a.y, b.y),
    right: Math.max(a.x, b.x),
    bottom: Math.max(a.y, b.y),
  };
  // The nearest ancestor that clips is enough, because the recursive call has already cut its
  // rectangle to those further up.
  for (let above = node.parentNode; above; above = above.parentNode) {
    if (!above.clipsTouch && above !== stage) continue;
    const clip = visibleArea(above);
    area.left = Math.max(area.left, clip.left);
    area.top = Math.max(area.top, clip.top);
    area.right = Math.min(area.right, clip.right);
    area.bottom = Math.min(area.bottom, clip.bottom);
    break;
  }
  return area;
}

/**
 * Clipping can leave the sides crossed. A node from 50 to 80 in a clip from 0 to 40 gets left 50
 * and right 40, which counts as no area.
 */
export const hasArea = ({ left, top, right, bottom }: Rectangle): boolean => right > left && bottom > top;

export const middleOf = ({ left, top, right, bottom }: Rectangle) => ({ x: (left + right) / 2, y: (top + bottom) / 2 });
