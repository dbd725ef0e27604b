import type { Component } from '../../engine/component';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { addSnapshot } from '../../engine/snapshot';
import { motion } from '../kit/appear';
import type { List } from './list';

const FADE_SECONDS = 0.12;
const SLIDE_SECONDS = 0.16;
const RISE_SECONDS = 0.16;

const topOf = (node: Node): number => node.toGlobal({ x: 0, y: 0 }).y;

/**
 * Shows other data so that players see what is gone: its rows fade out, and those below them move up. `aside`: pixels
 * by which the removed rows slide to the right meanwhile.
 */
export function animateRemovedRows<Row extends Component, Item>(
  list: List<Row, Item>,
  items: readonly Item[],
  keyOf: (item: Item) => unknown,
  aside = 0,
): void {
  const left = new Set(items.map(keyOf));
  const places = new Map<unknown, number>();
  for (const [{ node }, index] of list.scrollView.rows) {
    const key = keyOf(list.dataList[index]!);
    places.set(key, topOf(node));
    const image = left.has(key) ? undefined : addSnapshot(node);
    if (image)
      animate(image)
        .to(aside ? SLIDE_SECONDS : FADE_SECONDS, { alpha: 0, x: image.x + aside })
        .call(() => image.destroy())
        .start();
  }
  list.setData(items);
  if (motion.isReduced) return;
  for (const [{ node }, index] of list.scrollView.rows) {
    stopMotions(node);
    node.y = 0;
    const way = (places.get(keyOf(items[index]!)) ?? 0) - topOf(node);
    if (way <= 0) continue;
    node.y = way;
    animate(node).to(RISE_SECONDS, { y: 0 }, 'cubicOut').start();
  }
}
