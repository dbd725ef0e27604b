import { ColorMatrixFilter } from 'pixi.js';
import type { Node } from './node';

const ROW = [0.3, 0.59, 0.11, 0, 0] as const;

let filter: ColorMatrixFilter | undefined;

/**
 * Takes the colours from a node and everything below it. That is one pass of its own for the graphics card, so grey the
 * top-most node that is meant, not each of its parts.
 */
export function setGrey(node: Node, isGrey: boolean): void {
  if (isGrey) node.filters = filter ??= makeFilter();
  else if (node.filters) node.filters = null;
}

function makeFilter(): ColorMatrixFilter {
  const grey = new ColorMatrixFilter({ resolution: 'inherit' });
  grey.matrix = [...ROW, ...ROW, ...ROW, 0, 0, 0, 1, 0];
  return grey;
}
