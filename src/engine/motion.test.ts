/*
 * Drives motions frame by frame with `step` instead of waiting for real time, and checks their
 * values, order, end and stopping.
 */
import { expect, test, vi } from 'vitest';
import { step } from './frame';
import { animate, stopMotions } from './motion';
import { Node } from './node';

/**
 * 0.1 seconds stay within the limit for a motion's first frames, so they count in full.
 */
const frames = (count: number, seconds = 0.1) => {
  for (let i = 0; i < count; i++) step(seconds);
};

test('steps follow each other without losing time between them', () => {
  const node = new Node();
  const called = vi.fn();
  animate(node)
    .to(0.25, { x: 100 })
    .delay(0.1)
    .by(0.25, { x: 50, scale: 1 })
    .call(() => called(node.x))
    .start();
  frames(2);
  expect(node.x).toBeCloseTo(80);
  frames(2);
  // After 0.4 seconds, `to` has used 0.25 and `delay` 0.1, so `by` has run for 0.05 of 0.25: 100 +
  // 50 * 0.2.
  expect(node.x).toBeCloseTo(110);
  expect(node.scale.y).toBeCloseTo(1.2);
  frames(2);
  expect(called).toHaveBeenCalledExactlyOnceWith(150);
});

test('a motion without duration still reports its end', async () => {
  const node = new Node();
  const { finished } = animate(node).to(0, { x: 5 }).start();
  step(0);
  expect(await finished).toBe(true);
  expect(node.x).toBe(5);
});

test('motions that run together end with the longest one', () => {
  const [a, b] = [new Node(), new Node()];
  const end = vi.fn();
  animate(a)
    .together(animate(a).to(0.1, { x: 1 }), animate(b).to(0.3, { x: 1 }))
    .call(end)
    .start();
  frames(2);
  // The first frame ends the motion of `a`, but `b` needs 0.3 seconds, and `end` waits for it.
  expect([a.x, end.mock.calls.length]).toEqual([1, 0]);
  frames(2);
  expect([b.x, end.mock.calls.length]).toEqual([1, 1]);
});

test('a loop without duration does not block the frame', () => {
  const call = vi.fn();
  const motion = animate({}).call(call).repeat().start();
  frames(3);
  // A round that uses no time ends the motion's work for this frame, so three frames make three
  // calls.
  expect(call).toHaveBeenCalledTimes(3);
  motion.stop();
});

test.each<[string, (node: Node) => void]>([
  ['its target', (node) => stopMotions(node)],
  ['its tag', () => stopMotions('tag')],
  ['the end of its node', (node) => node.destroy()],
])('stops with %s', async (_, stop) => {
  const node = new Node();
  const end = vi.fn();
  const { finished } = animate(node, 'tag').to(0.2, { x: 9 }).call(end).start();
  frames(1);
  stop(node);
  // The motion of a destroyed node is stopped by the next frame, which finds its target invalid.
  frames(5);
  expect(end).not.toHaveBeenCalled();
  expect(await finished).toBe(false);
});
