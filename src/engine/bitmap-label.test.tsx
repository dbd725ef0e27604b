/*
 * Puts a right-aligned label with a minimum width of 40 on the stage and changes its text between
 * frames, checking when a layout runs and where the letters end.
 */
import type { BitmapText } from 'pixi.js';
import { expect, test } from 'vitest';
import { BitmapLabel, makeGlyphs } from './bitmap-label';
import { flexCount } from './flex';
import { step } from './frame';
import { stage } from './game';

test('a running number is laid out anew only when it gets wider, and ends where its box does', () => {
  const font = { family: 'Signika', weight: '700', size: 20, middle: 0.325 } as const;
  makeGlyphs('counts', '0123456789', { font, color: 'white' });
  const label = (
    <BitmapLabel glyphs="counts" text="10" align="right" style={{ minWidth: 40, alignSelf: 'flex-start' }} />
  ) as BitmapLabel;
  const letters = label.node.children[0] as BitmapText;
  const end = () => Math.round(letters.x + letters.width);
  stage.addChild(label.node);
  step(0);
  expect([end(), label.node.height]).toEqual([40, 20]);
  const { passes } = flexCount;
  // Two digits again, with the same width once rounded up, so `contentChanged` isn't called and
  // the next frame has no layout to do.
  label.text = '99';
  step(0);
  expect([flexCount.passes, end()]).toEqual([passes, 40]);
  label.text = '10000';
  step(0);
  expect([label.node.width, end()]).toEqual([54, 54]);
  label.destroy();
});
