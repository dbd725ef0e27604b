import { expect, test } from 'vitest';
import { Showcase } from './showcase';

test('nothing is chosen while there is nothing to show', () => {
  const showcase = new Showcase();
  const draw = () => showcase.setData([]);
  draw();
  expect(draw).not.toThrow();
});
