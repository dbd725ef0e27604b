/*
 * Follows a floating text through its whole life on the simulated clock, then removes its layer
 * while a text is still moving.
 */
import { expect, test } from 'vitest';
import { Node } from '../../engine/node';
import { runSeconds } from '../../engine/testing/finger';
import { openWorld } from '../things/testing';
import { FlutTextComp } from './flut-text-comp';

const style = { fontSize: 20, color: '#FFFFFF', outlineWidth: 2 };

test('a text appears after its delay, stays above the figure, rises and disappears', () => {
  const home = openWorld();
  const { topNode } = home.scene;
  const thing = { node: new Node(), home, topHeight: 200 };
  const seen = () => topNode.children.map(({ visible, alpha, y }) => [visible, alpha < 1, Math.round(y)]);
  FlutTextComp.playText(thing, 'Experience +12', 800, style, 2);
  runSeconds(0.7);
  // Up is negative: 200 for the height of the figure and 20 for the letters.
  expect(seen()).toEqual([[false, false, -220]]);
  runSeconds(2);
  expect(seen()).toEqual([[true, false, -220]]);
  runSeconds(1);
  // The text appears at 0.8 seconds and rises from 2.8 to 3.8. At 3.7 it is within 5 pixels of its
  // final height, -220 - 60.
  expect(seen()).toEqual([[true, true, expect.closeTo(-280, -1)]]);
  runSeconds(0.2);
  expect(seen()).toEqual([]);

  FlutTextComp.playText2(thing, 'Fireball', 0, style);
  topNode.destroy();
  expect(() => runSeconds(1)).not.toThrow();
});
