/*
 * Taps and selects tabs on a real stage, and checks which indices reach the select handler. `show`
 * binds a mock as that handler and lets a frame pass, because a tab needs its layout before
 * `tapOn` can find its centre. Tab 0 is selected at the start, which the expected results build
 * on.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { stage, touches } from '../../engine/game';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { FRAME_SECONDS, runSeconds, tap } from '../../engine/testing/finger';
import { DialogFrame } from '../kit/frame';
import { Tab } from './tab';

function show(count = 4, settings: object = {}) {
  const tabs = Array.from({ length: count }, (_, i) => `Tab ${i}`);
  const tab = make(Tab, { tabs, ...settings });
  const onSelect = vi.fn();
  tab.bindSelectHandler(onSelect);
  stage.addChild(tab.node);
  runSeconds(FRAME_SECONDS);
  const tapOn = (index: number) => {
    const node = tab.getBtnNode(index)!;
    const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
    tap(x, y);
    runSeconds(FRAME_SECONDS);
  };
  // Flattens the arguments of the calls into one list of indices and empties the record, so that
  // each check sees only new calls.
  const told = () => onSelect.mock.calls.splice(0).flat();
  return { tab, tapOn, told };
}

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
  touches.cancelAll();
});

test.each([
  { what: 'taps', isRepeatEvent: false, told: [2, 0] },
  { what: 'taps that repeat', isRepeatEvent: true, told: [2, 2, 0] },
])('$what select a tab', ({ isRepeatEvent, told: expected }) => {
  const { tapOn, told } = show(4, { isRepeatEvent });
  // The second tap on 2 hits the selected tab, so it is reported only with `isRepeatEvent`. The
  // tap on 0 is a change again.
  for (const index of [2, 2, 0]) tapOn(index);
  expect(told()).toEqual(expected);
});

test('code can select a tab with or without calling the handler', () => {
  const { tab, told } = show();
  tab.selectIndexWithoutNotify(3);
  expect([tab.selectIndex, told()]).toEqual([3, []]);
  // Tab 3 is selected already, yet both this call and the setter below notify the handler.
  tab.selectIndexWithNotify(3);
  tab.selectIndex = 3;
  expect(told()).toEqual([3, 3]);
});

test("a refused selection doesn't change the tab, but code can still do it", () => {
  const { tab, tapOn, told } = show();
  tab.bindBeforeSelectHandler((index) => index !== 1);
  tapOn(1);
  expect([tab.selectIndex, told()]).toEqual([0, []]);
  // The check before a selection applies to taps; a selection by code passes it by.
  tab.selectIndexWithNotify(1);
  expect([tab.selectIndex, told()]).toEqual([1, [1]]);
});

test('a disabled tab only says why it is disabled, and a hidden one leaves its space to the others', () => {
  const { tab, tapOn, told } = show();
  const why = vi.fn();
  tab.setToggleEnbale([1, 2], false, why);
  tapOn(1);
  expect([tab.selectIndex, told(), why.mock.calls.length]).toEqual([0, [], 1]);
  tab.setEnable(1, true);
  tapOn(1);
  expect(told()).toEqual([1]);

  const { width } = tab.getBtnNode(0)!;
  tab.setTabShowOrHide(3, false);
  runSeconds(FRAME_SECONDS);
  // A hidden tab still counts in the length, and an index without a tab, such as 9, is reported as
  // not shown.
  expect([tab.getBtnShowOrHide(3), tab.getBtnShowOrHide(9), tab.getLen()]).toEqual([false, false, 4]);
  // Three tabs share the width of four, so each grows by about 4/3, just over the 1.3 asked for
  // here.
  expect(tab.getBtnNode(0)!.width).toBeGreaterThan(width * 1.3);
});

test('five tabs fit above a page', () => {
  const { tab } = show(5);
  stage.addChild(make(DialogFrame, { tabs: tab }).node);
  runSeconds(2 * FRAME_SECONDS);
  const rightOf = (node: Node) => node.toGlobal({ x: node.width, y: 0 }).x;
  expect(rightOf(tab.getBtnNode(4)!)).toBeLessThan(rightOf(tab.node));
});

test('many tabs scroll, and the selected one comes into view', () => {
  const { tab, tapOn, told } = show(9);
  expect(tab.getBtnNode(0)!.width).toBe(124);
  tab.selectIndexWithNotify(8);
  runSeconds(0.5);
  // Tab 8 is selected already, so a tap that hits it adds nothing. Had the strip not scrolled to
  // its end, the taps could not yield exactly 8 and then 7.
  tapOn(8);
  tapOn(7);
  expect(told()).toEqual([8, 7]);
});
