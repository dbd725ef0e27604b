/*
 * Puts labels on the stage and checks the size of their box, the letters drawn and where these
 * end. `show` lays a label out in a row of a given width, and `drawn` and `end` read the result.
 * Changes that can alter the size need another `step(0)` before the result is read, while a new
 * colour or alignment is drawn at once.
 */
import { CanvasTextMetrics, type Text } from 'pixi.js';
import { afterEach, expect, test, vi } from 'vitest';
import { Component } from '../component';
import { layoutCounts } from '../flex';
import { step } from '../frame';
import { stage } from '../game';
import type { PropsOf } from '../make';
import { Label } from './label';

const font = { family: 'Signika', weight: '500', size: 24, lineHeight: 1.25, middle: 0.325 } as const;
const long = 'Bring the crystals to the smith in Moonwatch';

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

function show(settings: PropsOf<Label>, width = 200): Label {
  const label = (<Label font={font} {...settings} />) as Label;
  const row = new Component();
  row.style = { width, alignItems: 'flex-start' };
  row.children = label;
  stage.addChild(row.node);
  // Letters are drawn only once the label has been placed, so a frame has to run before a test can
  // read them.
  step(0);
  return label;
}

const drawn = ({ node }: Label) => node.children[0] as Text;
const end = (label: Label) => Math.round(drawn(label).x + drawn(label).width);

test('the box is as large as the letters, without their outline', () => {
  const plain = show({ text: 'Go' });
  const outlined = show({ text: 'Go', outline: { color: 'black', width: 6 } });
  expect([outlined.node.width, outlined.node.height]).toEqual([plain.node.width, 30]);
  // Half of the outline lies outside the letters: with a width of 6 they start at -3 and end 3
  // further right.
  expect([drawn(outlined).x, end(outlined)]).toEqual([-3, end(plain) + 3]);
});

test('wrapped text takes the width that is left, and as many lines as it needs', () => {
  const label = show({ text: long, wrap: true });
  const beside = new Component();
  beside.style = { width: 80 };
  // Lines are 24 * 1.25 = 30 high, so 90 means three lines.
  expect([label.node.width <= 200, label.node.height]).toEqual([true, 90]);
  label.node.parentNode!.addChild(beside.node);
  step(0);
  expect([label.node.width <= 120, label.node.height]).toEqual([true, 150]);
  label.maxLines = 2;
  step(0);
  expect(label.node.height).toBe(60);
  // The second line is the last one allowed, so it ends with dots in place of the three lines that
  // follow.
  expect(drawn(label).text).toMatch(/^Bring the\n.*…$/);
});

// Letters of size 24 shrink to 20 at most, the larger of 24 * 0.6 and the readable minimum. At 410
// size 21 is enough; at 200 even 20 is too wide, so the text is cut.
test.each([
  [500, 24, long],
  [410, 21, long],
  [200, 20, 'Bring the crystals to…'],
])('`fit` in a box of %i: size %i, "%s"', (width, size, text) => {
  const label = show({ text: long, fit: true }, width);
  expect([drawn(label).text, drawn(label).style.fontSize]).toEqual([text, size]);
  expect(end(label)).toBeLessThanOrEqual(width);
});

test('`fit` cuts no text that fits with smaller letters', () => {
  const text = 'Gleaming Fernhollow Coif';
  for (const width of [260, 283, 294]) {
    const label = show({ text, fit: true, font: { ...font, size: 28 } }, width);
    expect(drawn(label).text).toBe(text);
  }
});

test.each([10, 100, 1000, 10_000])('a text of %i letters is cut where the line ends, and at once', (length) => {
  const measured = vi.spyOn(CanvasTextMetrics, 'measureText');
  for (const settings of [{ fit: true }, { wrap: true, maxLines: 1 }]) {
    const label = show({ text: 'Wim'.repeat(length / 3 + 1), ...settings }, 100);
    expect(drawn(label).text).toMatch(/^(Wim)+W?i?…$/);
    expect(end(label)).toBeLessThanOrEqual(100);
    expect(end(label)).toBeGreaterThan(70);
  }
  // `cutText` halves the range at each step, so even 10,002 letters take about 14 steps. Measuring
  // each possible length would go far beyond this limit.
  expect(measured.mock.calls.length).toBeLessThan(80);
  measured.mockRestore();
});

test('letters are aligned in a box of a given size, also after a change of the text', () => {
  const label = show({ text: 'Go', align: 'right', style: { width: 150, height: 30 } });
  expect(end(label)).toBe(150);
  label.text = 'Go there';
  step(0);
  expect(end(label)).toBe(150);
  label.align = 'center';
  // Centred letters leave equal gaps on both sides, so their start and end add up to the width of
  // the box.
  expect(end(label) + Math.round(drawn(label).x)).toBe(150);
});

test('setting the same value does nothing, and equal texts share their style', () => {
  const [label, other] = [show({ text: 'Go' }), show({ text: 'Go', color: 'red' })];
  const { passes } = layoutCounts;
  label.text = 'Go';
  label.font = font;
  // A colour leaves the size as it is, so this redraws the letters without a layout pass.
  label.color = 'red';
  step(0);
  expect(layoutCounts.passes).toBe(passes);
  expect(drawn(label).style).toBe(drawn(other).style);
});
