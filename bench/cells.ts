import { BitmapText, type Container, NineSliceSprite, Sprite } from 'pixi.js';
import type { Node } from '../src/engine/node';
import { gap } from '../src/ui/kit/theme';
import { copyPictures } from './plain-copy';

export const COLUMNS = 6;
export const CELL_STEP = 102 + gap.cells;

/** Copies an item cell with plain PixiJS, and returns the parts of the copy that change from item to item. */
export function copyCell(cell: Node) {
  const twin = copyPictures(cell);
  for (const part of twin.children) part.y -= cell.toGlobal({ x: 0, y: 0 }).y;
  const tile = twin.children.find((part) => part instanceof NineSliceSprite)!;
  const icon = twin.children.find((part) => part instanceof Sprite)!;
  const number = twin.children.find((part) => part instanceof BitmapText)!;
  return { twin, tile, icon, number };
}

type Cell = ReturnType<typeof copyCell>;

/** Returns a function that scrolls the grid by `speed` pixels a frame, and fills the cells that come into view. */
export function scrollCells(
  content: Container,
  cells: readonly Cell[],
  speed: number,
  fill: (cell: Cell, index: number) => void,
): (frame: number) => void {
  const lines = cells.length / COLUMNS;
  const shown: number[] = [];
  return (frame) => {
    const offset = frame * speed;
    const first = Math.floor(offset / CELL_STEP);
    content.y = -offset;
    for (let i = first; i < first + lines; i++) {
      if (shown[i % lines] === i) continue;
      shown[i % lines] = i;
      for (let column = 0; column < COLUMNS; column++) {
        const cell = cells[(i % lines) * COLUMNS + column]!;
        cell.twin.y = i * CELL_STEP;
        fill(cell, i * COLUMNS + column);
      }
    }
  };
}
