import { expect, test } from 'vitest';
import { step } from '../../engine/frame';
import { Node } from '../../engine/node';
import { slideIn, swell } from './gestures';

test('what takes the place of something that was just swelling has its usual size', () => {
  const node = new Node();
  swell(node);
  step(0.05);
  slideIn(node);
  for (let i = 0; i < 5; i++) step(0.1);
  expect([node.scale.x, node.x, node.alpha]).toEqual([1, 0, 1]);
});
