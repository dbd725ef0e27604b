/*
 * Simulated fingers check how a slider inside a scroll view shares touches with it: a tap or a
 * drag along the line sets the value, while a swipe that scrolls the view leaves it alone.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { stage } from '../game';
import { make } from '../make';
import { ScrollView } from '../scroll/scroll-view';
import { FRAME_SECONDS, runSeconds, swipe, tap } from '../testing/finger';
import { Slider } from './slider';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

test('a finger sets the value, unless it scrolls', () => {
  const onChange = vi.fn();
  const slider = make(Slider, { value: 0.3, step: 0.1, inset: 20, onChange, style: { height: 40 } });
  const below = make(Slider, { style: { height: 900 } });
  const view = make(ScrollView, { style: { width: 240, height: 500 }, children: [slider, below] });
  stage.addChild(view.node);
  runSeconds(FRAME_SECONDS);
  // The line is 240 - 2 * 20 = 200 long, so x 160 gives (160 - 20) / 200 = 0.7.
  tap(160, 20);
  expect(slider.value).toBe(0.7);
  swipe(160, 20, { x: 300, y: 20 });
  expect(slider.value).toBe(1);
  swipe(60, 30, { x: 5, y: -25 });
  expect(view.offset).toBeGreaterThan(0);
  expect(slider.value).toBe(1);
  expect(onChange).toHaveBeenLastCalledWith(1);
});
