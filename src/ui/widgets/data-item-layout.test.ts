/*
 * Checks which rows a `DataItemLayout` fills and where they stand on the stage. The row classes
 * write each filling to `said`, and the tests compare this record and the rows' global positions
 * before and after the data change. `Line` rows are filled again on each binding, while the logs
 * with `Spoken` rows are `unchanging` and keep the rows of items that are still there. The record
 * is shared, so it is emptied after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { stage } from '../../engine/game';
import { FRAME_SECONDS, runSeconds } from '../../engine/testing/finger';
import { DataItemComponent, DataItemLayout } from './data-item-layout';

const said: string[] = [];

/** Row that is as high as its item says. */
class Line extends DataItemComponent<number, { unit: string }> {
  override setData(height: number, shared?: { unit: string }): void {
    said.push(`${this.idx}: ${height}${shared?.unit}`);
    this.style = { height };
  }
}

/**
 * Its items are objects, because an unchanging log recognises its lines by identity: two lines of
 * equal height still count as different ones.
 */
class Spoken extends DataItemComponent<{ height: number }> {
  override setData({ height }: { height: number }): void {
    said.push(`${height}`);
    this.style = { height };
  }
}

function show(heights: readonly number[]) {
  const layout = new DataItemLayout({ cell: Line, gap: 0, style: { width: 300, height: 324 } });
  // Without margins, the global positions follow from the row heights alone.
  layout.style = { marginHorizontal: 0, marginVertical: 0, flexBasis: 'auto' };
  stage.addChild(layout.node);
  layout.bindComData({ unit: 'px' });
  layout.bindDatas(heights);
  runSeconds(FRAME_SECONDS);
  const tops = () =>
    layout.scrollView.rows.map(([row, index]) => [index, Math.round(row.node.toGlobal({ x: 0, y: 0 }).y)]);
  return { layout, tops };
}

afterEach(() => {
  for (const node of stage.nodes) node.destroy();
  said.length = 0;
});

test('gives each row its item, its index and the shared data', () => {
  const { layout, tops } = show([50, 80, 60]);
  expect(said.splice(0)).toEqual(['0: 50px', '1: 80px', '2: 60px']);
  // The first row begins at 12, and each other one where the row above ends: 12 + 50 = 62, and 62
  // + 80 = 142.
  expect(tops()).toEqual([
    [0, 12],
    [1, 62],
    [2, 142],
  ]);
  layout.refAllItem();
  expect(said.splice(0)).toHaveLength(3);
  layout.bindDatas([70]);
  layout.bindDatas([]);
  expect(tops()).toEqual([]);
});

test('only the row of an expanded item is higher, also when it comes back into view', () => {
  const heights = Array.from({ length: 60 }, (_, i) => 40 + i);
  const { layout, tops } = show(heights);
  // Item 1 is 41 high by itself. With a minimum of 100, it begins at 52 and pushes item 2 down to
  // 152.
  layout.scrollView.rowAt(1)!.changeExpand(100, true);
  runSeconds(FRAME_SECONDS);
  const before = tops().slice(0, 3);
  expect(before).toEqual([
    [0, 12],
    [1, 52],
    [2, 152],
  ]);
  layout.scrollToIdx(59);
  runSeconds(0.1);
  const [[, secondLast], [, last]] = tops().slice(-2) as [[number, number], [number, number]];
  // Item 58 is 40 + 58 = 98 high and item 59 is 99 high, so the last row ends exactly at 312, the
  // lower edge of the visible area.
  expect([last - secondLast, last]).toEqual([98, 312 - 99]);
  layout.scrollToIdx(0);
  runSeconds(0.1);
  // The expanded height has to be stored by item, since a row shows other items while the list is
  // scrolled.
  expect(tops().slice(0, 3)).toEqual(before);
});

test("one more line in a full log only fills one row, and doesn't move the visible ones", () => {
  const layout = new DataItemLayout({ cell: Spoken, gap: 0, stickToEnd: true, unchanging: true });
  layout.style = { width: 300, height: 324, marginHorizontal: 0, marginVertical: 0, flexBasis: 'auto' };
  stage.addChild(layout.node);
  let lines = Array.from({ length: 200 }, (_, i) => ({ height: 40 + ((i * 7) % 50) }));
  layout.bindDatas(lines);
  layout.scrollToIdx(199);
  runSeconds(0.1);
  const hear = (height: number) => {
    said.length = 0;
    // The length stays at 200 while each remaining line moves to an index one lower. Copying the
    // array keeps the line objects, so their rows can be found again.
    lines = [...lines.slice(1), { height }];
    layout.bindDatas(lines);
    runSeconds(FRAME_SECONDS);
  };
  const bottom = () => {
    const [row] = layout.scrollView.rows.at(-1)!;
    return [row.idx, Math.round(row.node.toGlobal({ x: 0, y: row.node.height }).y)];
  };
  for (const height of [90, 41, 60]) {
    hear(height);
    expect(said).toEqual([`${height}`]);
    // The kept rows need their new index too, although they aren't filled again: the newest line
    // has to be 199 each time.
    expect(bottom()).toEqual([199, 312]);
  }
  layout.scrollToIdx(100);
  runSeconds(0.1);
  const seen = () =>
    layout.scrollView.rows.map(([{ node, dataSource }]) => [dataSource, Math.round(node.toGlobal({ x: 0, y: 0 }).y)]);
  const before = seen();
  hear(70);
  // In the middle of the log, the new line is out of view, so no row has to be filled.
  expect(said).toEqual([]);
  expect(seen()).toEqual(before);
  // Two lines above the visible ones add 67 pixels, which the scroll position has to make up for.
  lines = [{ height: 33 }, { height: 34 }, ...lines];
  layout.bindDatas(lines);
  runSeconds(FRAME_SECONDS);
  expect(seen()).toEqual(before);
  layout.scrollToIdx(0);
  runSeconds(0.1);
  // At the top, the first visible rows are themselves removed, so the first line left has to move
  // up to 12.
  lines = lines.slice(3);
  layout.bindDatas(lines);
  runSeconds(0.1);
  expect(seen()[0]).toEqual([lines[0], 12]);
});

test('a log that fits begins at its top, also after lower lines were added before the others', () => {
  const layout = new DataItemLayout({ cell: Spoken, gap: 4, unchanging: true });
  layout.style = { width: 300, height: 324, marginHorizontal: 0, marginVertical: 0, flexBasis: 'auto' };
  stage.addChild(layout.node);
  const lines = [{ height: 90 }, { height: 60 }];
  layout.bindDatas(lines);
  runSeconds(0.1);
  layout.bindDatas([{ height: 30 }, { height: 30 }, ...lines]);
  runSeconds(0.1);
  // The four lines take 30 + 30 + 90 + 60 and three gaps of 4, which is 222 pixels. That fits, so
  // the view must not keep an offset for the lines added above.
  expect(layout.scrollView.offset).toBe(0);
});
