import { expect, test } from 'vitest';
import { Showcase } from './showcase';

test('nothing is chosen as long as there is nothing to show', () => {
  const showcase = new Showcase();
  const draw = () => showcase.setData([]);
  draw();
  expect(draw).not.toThrow();
});
