import { expect, test } from 'vitest';
import { stage } from '../../engine/game';
import { runSeconds } from '../../engine/testing/finger';
import '../../ui/kit/icons-in-game';
import { bossBarAt } from './guild-boss';
import { LayerBar } from './layer-bar';
import './skins';

const row = { box: '1000,2;2000,3', bossHp: 3000 };

test.each([
  ['untouched', 0, { number: 0, part: 1, hasNext: true }],
  ['in the second bar', 1500, { number: 1, part: 0.75, hasNext: true }],
  ['beyond all bars', 3500, { number: 2, part: 0.25, hasNext: true }],
  ['a bar has just gone', 4000, { number: 3, part: 1, hasNext: true }],
])("the guild's boss, %s", (_, lost, bar) => {
  expect(bossBarAt(row, lost)).toEqual(bar);
});

test('further bars of a different length continue where the table ends', () => {
  const uneven = { box: '1000,1;2000,1;3000,1', bossHp: 6000 };
  const numbers = [5999, 6000, 8999, 9000].map((lost) => bossBarAt(uneven, lost).number);
  expect(numbers).toEqual([2, 3, 3, 4]);
});

test('handles bars that end before the health does', () => {
  expect(bossBarAt({ ...row, bossHp: 9000 }, 3500)).toEqual({ number: 2, part: 0, hasNext: false });
});

test('a bar that is gone flashes while the next one already shrinks', () => {
  const bar = new LayerBar();
  stage.addChild(bar.node);
  bar.breakLayer();
  const flash = bar.node.children.at(-1)!;
  bar.runTo(0.4);
  expect(flash.alpha).toBe(1);
  runSeconds(0.5);
  expect([flash.alpha, bar.part]).toEqual([0, 0.4]);
});
