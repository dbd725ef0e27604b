import { expect, test } from 'vitest';
import { step } from '../../engine/frame';
import { Node } from '../../engine/node';
import { slideIn, swell } from './animations';

test('a node that slides in while it was swelling has its normal size', () => {
  const node = new Node();
  swell(node);
  step(0.05);
  slideIn(node);
  for (let i = 0; i < 5; i++) step(0.1);
  expect([node.scale.x, node.x, node.alpha]).toEqual([1, 0, 1]);
});
