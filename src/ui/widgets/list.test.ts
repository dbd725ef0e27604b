/*
 * Drives a real `List` on the stage with simulated fingers and frames, and checks which rows it
 * fills, selects and scrolls to. `show` builds the list and returns readers that drain the records
 * of two mock callbacks, so a test often reads once just to discard the first fill. Tap positions
 * rely on the fixed row layout that `show` sets up. Stage and touches are shared by the tests, and
 * so are cleared after each one.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { stage, touches } from '../../engine/game';
import { FRAME_SECONDS, lift, press, runSeconds, swipe, tap } from '../../engine/testing/finger';
import { UiUtils } from '../dialogs/ui-utils';
import { List } from './list';
import { ListItem } from './list-item';

class Row extends ListItem<string> {
  isMarked = false;

  constructor() {
    super();
    this.style = { height: 88 };
  }

  /**
   * Replaces the setter that would add a frame, so that a test can read from a flag which rows the
   * list has marked.
   */
  override set selected(isSelected: boolean) {
    this.isMarked = isSelected;
  }
}

const letters = [...'abcdefghijklmnopqrstuvwxyz'];

/** Shows a list with a row every hundred pixels. The first row lies between 12 and 100. */
function show(settings: object = {}, data = letters) {
  const renderCallback = vi.fn();
  const selectedCallBack = vi.fn();
  const list = new List({
    cell: Row,
    renderCallback,
    selectedCallBack,
    style: { width: 400, height: 512 },
    ...settings,
  });
  // Overrides margins and flex basis set by the list's constructor, so that the rows lie where the
  // taps expect them.
  list.style = { marginVertical: 0, marginHorizontal: 0, flexBasis: 'auto' };
  stage.addChild(list.node);
  list.setData(data);
  runSeconds(FRAME_SECONDS);
  // `splice(0)` empties the mock's record, so each call returns only the renders since the last
  // one.
  const filled = () => renderCallback.mock.calls.splice(0).map(([, index, item]) => [index, item]);
  const told = () => selectedCallBack.mock.calls.splice(0).map(([row, ...rest]) => [row?.dataSource, ...rest]);
  const marked = () => list.scrollView.rows.filter(([row]) => row.isMarked).map(([, index]) => index);
  return { list, filled, told, marked };
}

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
  touches.cancelAll();
});

test.each([
  { count: 5, rows: [...'abc', undefined, undefined] },
  { count: 2, rows: [...'ab'] },
  { count: -1, rows: [...'abc'] },
  { count: undefined, rows: [...'abc'] },
])('three items in $count rows', ({ count, rows }) => {
  const { list, filled } = show();
  filled();
  list.setData([...'abc'], count);
  expect(filled()).toEqual([...rows.entries()]);
  expect(list.numItems).toBe(rows.length);
  // Setting 0 also drops the data, so the refresh that follows has no row to fill.
  list.numItems = 0;
  list.updateAll();
  expect(filled()).toEqual([]);
});

test('a row can be filled again if it exists', () => {
  const { list, filled } = show();
  filled();
  // Only 2 is in view. Row 20 has data but lies far below the window, and −1 and 99 are outside
  // the 26 letters.
  for (const index of [2, -1, 20, 99]) list.updateItem(index);
  expect(filled()).toEqual([[2, 'c']]);
});

test.each([
  { mode: 'none', repeats: false, calls: [] },
  { mode: 'one', repeats: false, calls: [['b', 1, -1, 'b', true]] },
  {
    mode: 'one',
    repeats: true,
    calls: [
      ['b', 1, -1, 'b', true],
      ['b', 1, 1, 'b', true],
    ],
  },
])('two taps on a row, with mode $mode and repeats: $repeats', ({ mode, repeats, calls }) => {
  const { told } = show({ selectedMode: mode, repeatEventSingle: repeats });
  // The second row, b, lies between 112 and 200, so both taps hit index 1. With repeats, the
  // second call reports 1 as the index before, too.
  tap(200, 150);
  tap(200, 150);
  expect(told()).toEqual(calls);
});

test('a selection by code always calls back, and stays marked while the list scrolls', () => {
  const { list, told, marked } = show();
  // Row 20 is out of view, so its callback gets no row but still gets the item "u". −1 clears the
  // selection and reports `false` as the last argument.
  for (const index of [1, 1, 20, -1, 2]) list.selectedId = index;
  expect(told()).toEqual([
    ['b', 1, -1, 'b', true],
    ['b', 1, 1, 'b', true],
    [undefined, 20, 1, 'u', true],
    [undefined, -1, 20, undefined, false],
    ['c', 2, -1, 'c', true],
  ]);
  expect(marked()).toEqual([2]);
  list.scrollTo(25);
  runSeconds(FRAME_SECONDS);
  // The list keeps the selection as an index, not as a row. With row 2 out of view no row may be
  // marked, even if rows are reused.
  expect(marked()).toEqual([]);
  list.scrollTo(0);
  runSeconds(FRAME_SECONDS);
  expect(marked()).toEqual([2]);
});

test('a tap that stops scrolling selects nothing', () => {
  const { told } = show({ selectedMode: 'one' });
  swipe(200, 400, { y: -90 });
  runSeconds(0.2);
  // The list is still moving 0.2 seconds after the swipe, so this tap only stops it. The same tap
  // a second later selects.
  tap(200, 250);
  expect(told()).toEqual([]);
  runSeconds(1);
  tap(200, 250);
  expect(told()).toHaveLength(1);
});

test('scrolls for some rounds and stops at the given row', () => {
  const { list } = show({ cyclic: true });
  const onEnd = vi.fn();
  list.startAutoScroll(2000, 1, 12, onEnd);
  runSeconds(6);
  expect(onEnd).toHaveBeenCalledOnce();
  const { y } = list.scrollView.rowAt(12)!.node.toGlobal({ x: 0, y: 44 });
  // A row is 88 high, so 44 is its middle, and 256 is the middle of the 512 high window: row 12
  // stops in the centre.
  expect(Math.round(y)).toBe(256);
  // Without rounds and a row to stop at, the list scrolls until it is stopped.
  list.startAutoScroll(20);
  runSeconds(1);
  list.stopAutoScroll();
  const { offset } = list.scrollView;
  runSeconds(1);
  expect(list.scrollView.offset).toBe(offset);
});

test.each([
  { what: 'another item', next: ['9', '2'], taps: [] },
  { what: 'a newer record of the same item', next: ['1', '9'], taps: ['1'] },
])('a press on a row that then shows $what taps $taps', ({ next, taps }) => {
  const tapped: unknown[] = [];
  const { list } = show({
    renderCallback: (row: Row, _index: number, item: { id: string }) => {
      UiUtils.onAddEvent(row, () => tapped.push(item.id));
    },
  });
  // Makes new objects each time, so only the `id` can tell the list that an item is still the
  // same. In the first case row 0 goes from 1 to 9 and the press is cancelled; in the second it
  // stays 1 and the tap counts.
  const setIds = (ids: string[]) => list.setData(ids.map((id) => ({ id })) as never);
  setIds(['1', '2']);
  press(200, 50);
  setIds(next);
  lift(200, 50);
  expect(tapped).toEqual(taps);
});

test('the last column of a grid makes room for the bar only when there is one', () => {
  class Cell extends ListItem<string> {
    constructor() {
      super();
      this.style = { width: 102, height: 102 };
    }
  }
  const { list } = show(
    { cell: Cell, columns: 6, style: { width: 682, height: 512, flexGrow: 0 } },
    letters.slice(0, 12),
  );
  const columns = () =>
    list.scrollView.rows.slice(0, 6).map(([{ node }]) => Math.round(list.node.toLocal({ x: 0, y: 0 }, node).x));
  expect(columns()).toEqual([13, 124, 235, 346, 457, 568]);
  list.setData([...letters, ...letters]);
  // 52 cells make nine lines, too many for the window, so a bar appears. The columns move from 111
  // to 109 pixels apart, which shifts the last one from 568 to 558.
  expect(columns()).toEqual([13, 122, 231, 340, 449, 558]);
});
