/*
 * Checks that the flex layout of a row reaches the size, the stage position and the touch area of
 * its children.
 */
import { expect, test, vi } from 'vitest';
import { Component } from './component';
import { step } from './frame';
import { stage, touches } from './game';

class Box extends Component {}

test('flex', () => {
  const row = new Box();
  row.style = { width: 300, height: 50, justifyContent: 'space-between' };
  const [a, b] = [new Box(), new Box()];
  a.style = { width: 50, height: 20 };
  b.style = { width: 60, height: 20 };
  row.children = [a, b];
  stage.addChild(row.node);
  step(0);
  expect(b.node.width).toBe(60);
  // `space-between` pushes the last box to the right edge: 300 - 60 = 240.
  expect(b.node.toGlobal({ x: 0, y: 0 })).toMatchObject({ x: 240, y: 0 });
  const tap = vi.fn();
  Object.assign(b, { onTouchStart: tap });
  // Hits only `b`, which covers 240 to 300 across and 0 to 20 down.
  touches.start(1, 250, 10);
  expect(tap).toHaveBeenCalledOnce();
  row.destroy();
});
