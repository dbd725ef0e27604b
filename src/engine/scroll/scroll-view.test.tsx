/*
 * Moves scroll views with a simulated finger and with calls, and compares the offsets after
 * simulated time. By default 1000 pixels of content lie in a window of 500, so offsets end at 500.
 * A drag leaves the finger down until it is lifted, whereas a swipe lets go and starts a fling.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { type Child, Component } from '../component';
import { stage } from '../game';
import { make } from '../make';
import { drag, FRAME_SECONDS, lift, runSeconds, swipe, tap } from '../testing/finger';
import { Pressable } from '../touch/pressable';
import { ScrollView } from './scroll-view';

const boxes = (count: number, onTap?: () => void): Child =>
  Array.from({ length: count }, () => <Pressable style={{ width: 100, height: 100 }} onTap={onTap} />);

/** Shows a scroll view of 100×500 with ten boxes of 100×100. `settings` may change that. */
function show(settings: object = {}): ScrollView {
  const view = make(ScrollView, { style: { width: 100, height: 500 }, children: boxes(10), ...settings });
  stage.addChild(view.node);
  runSeconds(FRAME_SECONDS);
  return view;
}

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

test('the content follows the finger, and less and less beyond its ends', () => {
  const view = show();
  drag(50, 400, { y: -212 }, 1);
  // The first 12 pixels of a drag don't move the content, here and in the nested views below.
  expect(view.offset).toBe(200);
  drag(50, 100, { y: 512 }, 1);
  // A pull to −300 is damped to −165 by the ratio of 0.55, then divided by 1 + 165 / 500, which
  // gives about −124.
  expect(view.offset).toBeLessThan(-100);
  expect(view.offset).toBeGreaterThan(-200);
  lift(50, 612);
  runSeconds(2);
  expect(view.offset).toBe(0);
});

test('a fling ends exactly at the end', () => {
  const view = show();
  swipe(50, 400, { y: -300 });
  runSeconds(5);
  expect(view.offset).toBe(500);
});

test('a press that stops a fling does not count as a tap, and neither does a scroll', () => {
  const onTap = vi.fn();
  // With 100 boxes the end is far away, so it is the press that stops the fling.
  const view = show({ children: boxes(100, onTap) });
  swipe(50, 400, { y: -90 });
  runSeconds(0.2);
  tap(50, 250);
  const { offset } = view;
  runSeconds(1);
  expect(view.offset).toBe(offset);
  expect(onTap).not.toHaveBeenCalled();
  tap(50, 250);
  expect(onTap).toHaveBeenCalledOnce();
});

test.each([
  { way: 'sideways', by: { x: -80, y: 30 }, from: 0, inner: 68, outer: 0 },
  { way: 'down', by: { x: -30, y: -80 }, from: 0, inner: 0, outer: 68 },
  { way: 'on at the end of the inner one', by: { x: -80 }, from: 1000, inner: 900, outer: 68, direction: 'horizontal' },
])('nested views: a finger goes $way', ({ by, from, inner, outer, direction = 'vertical' }) => {
  const strip = make(ScrollView, { direction: 'horizontal', style: { width: 100, height: 100 }, children: boxes(10) });
  const view = show({ direction, children: [strip, boxes(10)] });
  // In the last case 1000 lies beyond the strip's limit of 900. It settles there before the drag,
  // and with nothing left to scroll it leaves the movement to the outer view.
  strip.offset = from;
  runSeconds(0.1);
  drag(90, 90, by, 1);
  expect([strip.offset, view.offset]).toEqual([inner, outer]);
  lift(0, 0);
});

test('stays at the end of a content that grows', () => {
  const view = show({ stickToEnd: true });
  view.scrollTo('end');
  // Assigning children adds to those that are there: 1100 pixels of content give a new end at 600.
  view.children = boxes(1);
  runSeconds(FRAME_SECONDS);
  expect(view.offset).toBe(600);
  view.scrollTo(300);
  runSeconds(0.1);
  view.children = boxes(1);
  runSeconds(FRAME_SECONDS);
  // Away from the end, growing content must not move what is in view.
  expect(view.offset).toBe(300);
});

// Until the first layout the limit is 0, so the wanted 120 must be kept until the lengths are
// known.
test('scrolls to a position that was set before the first layout', () => {
  expect(show({ offset: 120 }).offset).toBe(120);
});

test.each([
  ['was laid out before', FRAME_SECONDS, 600],
  ['was just added', 0, 0],
])('children can be replaced right after `reveal` of one that %s', (_, seconds, offset) => {
  const told = vi.spyOn(console, 'error');
  const view = show();
  const child = make(Component, { style: { width: 100, height: 100 } });
  view.children = child;
  runSeconds(seconds);
  view.reveal(child);
  runSeconds(FRAME_SECONDS);
  view.replaceChildren(boxes(11));
  runSeconds(0.1);
  // A laid out child ends at 1100, hence 600. The goal outlives the child it refers to, and
  // nothing may be logged when that child is gone.
  expect([view.offset, told.mock.calls]).toEqual([offset, []]);
});

test('children may fill the window', () => {
  const child = make(Component, { style: { width: '100%', height: 40 } });
  show({ children: child });
  expect(child.node.width).toBe(100);
});
