import { BitmapText, type Container, NineSliceSprite, Sprite } from 'pixi.js';
import type { Node } from '../src/engine/node';
import { gap } from '../src/ui/kit/theme';
import { bareTwin } from './twin';

export const COLUMNS = 6;
export const STEP = 102 + gap.cells;

/** The same pictures as in a cell of a grid, with those that change. */
export function bareCell(cell: Node) {
  const twin = bareTwin(cell);
  for (const part of twin.children) part.y -= cell.toGlobal({ x: 0, y: 0 }).y;
  const tile = twin.children.find((part) => part instanceof NineSliceSprite)!;
  const icon = twin.children.find((part) => part instanceof Sprite)!;
  const number = twin.children.find((part) => part instanceof BitmapText)!;
  return { twin, tile, icon, number };
}

type Cell = ReturnType<typeof bareCell>;

/** Moves the grid by so many pixels a frame, and fills by hand what comes into view. */
export function moveCells(
  content: Container,
  cells: readonly Cell[],
  speed: number,
  fill: (cell: Cell, index: number) => void,
): (frame: number) => void {
  const lines = cells.length / COLUMNS;
  const shown: number[] = [];
  return (frame) => {
    const offset = frame * speed;
    const first = Math.floor(offset / STEP);
    content.y = -offset;
    for (let i = first; i < first + lines; i++) {
      if (shown[i % lines] === i) continue;
      shown[i % lines] = i;
      for (let column = 0; column < COLUMNS; column++) {
        const cell = cells[(i % lines) * COLUMNS + column]!;
        cell.twin.y = i * STEP;
        fill(cell, i * COLUMNS + column);
      }
    }
  };
}
