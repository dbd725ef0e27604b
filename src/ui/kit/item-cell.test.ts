import { BitmapText, Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { make } from '../../engine/make';
import { type CellContent, ItemCell } from './item-cell';

test.each<[number, Partial<CellContent>, string | undefined]>([
  [102, { level: 30 }, 'Lv 30'],
  [102, { count: 3 }, '×3'],
  [102, { count: 9999 }, '×9,999'],
  [72, { count: 500 }, '×500'],
  [72, { count: 123_456 }, '123.4K'],
  [102, {}, undefined],
])('a cell of %i shows of %j: %s', (size, content, text) => {
  const cell = make(ItemCell, { size, content: { quality: 1, picture: () => Texture.EMPTY, ...content } });
  expect(cell.node.children.find((part) => part instanceof BitmapText)?.text).toBe(text);
});
