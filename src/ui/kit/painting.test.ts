import type { Sprite } from 'pixi.js';
import { expect, test } from 'vitest';
import { make } from '../../engine/make';
import { rect } from './art/drawing';
import { Painting } from './painting';

test('equal drawings are painted only once, also after the first one was removed', () => {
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
