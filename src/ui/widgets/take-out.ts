/*
 * Takes rows out of a list in two passes around `setData`. The first notes where each row is and
 * leaves a fading picture of those whose key is gone. The second starts the rows that stay at
 * their old place and lets them rise to the new one.
 */
import { leaveImage } from '../../engine/after-image';
import type { Component } from '../../engine/component';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../kit/appear';
import type { List } from './list';

const FADE = 0.12;
const SLIDE = 0.16;
const RISE = 0.16;

const topOf = (node: Node): number => node.toGlobal({ x: 0, y: 0 }).y;

/**
 * Shows other data, so that one sees what is gone: its rows fade, and those below them rise. `aside`: they slide so far
 * to the right meanwhile.
 */
export function takeOut<Row extends Component, Item>(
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
    const image = left.has(key) ? undefined : leaveImage(node);
    if (image)
      move(image)
        .to(aside ? SLIDE : FADE, { alpha: 0, x: image.x + aside })
        .call(() => image.destroy())
        .start();
  }
  list.setData(items);
  if (motion.isReduced) return;
  for (const [{ node }, index] of list.scrollView.rows) {
    // An offset left over from an earlier rise would falsify the place that is measured next.
    stopMotions(node);
    node.y = 0;
    // A row that was at 300 and is now at 200 starts at y 100 and rises to 0.
    const way = (places.get(keyOf(items[index]!)) ?? 0) - topOf(node);
    if (way <= 0) continue;
    node.y = way;
    move(node).to(RISE, { y: 0 }, 'cubicOut').start();
  }
}
