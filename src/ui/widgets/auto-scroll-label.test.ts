/*
 * Samples a long label's offset every 0.05 simulated seconds to time its trip to the end and back,
 * then checks that a short text rests at 0.
 */
import { afterEach, expect, test } from 'vitest';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { runSeconds } from '../../engine/testing/finger';
import { AutoScrollLabel } from './auto-scroll-label';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

test('a long text scrolls to and fro, a short one stands still', () => {
  const label = make(AutoScrollLabel, { text: 'A text that is longer than its box', style: { width: 200 } });
  stage.addChild(label.node);
  const places = Array.from({ length: 200 }, () => {
    runSeconds(0.05);
    return Math.round(label.offset);
  });
  const { limit } = label.mainAxis;
  const there = places.indexOf(limit);
  const back = places.indexOf(0, there);
  // One second of rest plus the way at 40 pixels per second: a limit of 120 would take 4 seconds.
  expect(there * 0.05).toBeCloseTo(1 + limit / 40, 0);
  expect((back - there) * 0.05).toBeCloseTo(1 + limit / 40, 0);

  label.text = 'Short';
  runSeconds(3);
  expect(label.offset).toBe(0);
});
