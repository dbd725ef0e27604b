import type { Sprite } from 'pixi.js';
import { expect, test } from 'vitest';
import { make } from '../../engine/make';
import { rect } from './art/drawing';
import { Painting } from './painting';

test('the same drawing is painted once, whoever composes it, also after it was taken down', () => {
  const hang = (fill: string) => {
    const painting = make(Painting, { makeDrawing: (width, height) => [{ d: rect(0, 0, width, height), fill }] });
    painting.node.setSize(60, 40);
    return { painting, texture: (painting.node.children[0] as Sprite).texture };
  };
  const [red, same, blue] = [hang('#F00'), hang('#F00'), hang('#00F')];
  expect([same.texture === red.texture, blue.texture === red.texture]).toEqual([true, false]);
  for (const { painting } of [red, same, blue]) painting.destroy();
  expect(hang('#F00').texture).toBe(red.texture);
});
