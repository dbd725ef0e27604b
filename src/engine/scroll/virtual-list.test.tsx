/*
 * Tests a virtual list by what stands in its window after simulated swipes, scrolls and changes of
 * settings. `show` puts a list on the shared stage and runs one frame, so a test starts with its
 * rows laid out. The test then moves or changes the list, lets frames pass where movement needs
 * time, and compares the index and top of the rows that `seen` finds. The spies for creating and
 * filling rows tell whether rows were used again or filled needlessly.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Component } from '../component';
import { stage } from '../game';
import { make } from '../make';
import { drag, FRAME_SECONDS, lift, runSeconds, swipe } from '../testing/finger';
import { VirtualList } from './virtual-list';

class Row extends Component {
  index = -1;
}

/**
 * With the defaults, row i starts at i * 110: 100 for the row and 10 for the gap. `settings` come
 * last and so replace defaults. A test that passes its own `makeRow` or `renderRow` can't count
 * calls with the returned spies, as the list doesn't use them then.
 */
function show(settings: object = {}) {
  const makeRow = vi.fn(() => make(Row, { style: { height: 100 } }));
  const renderRow = vi.fn((row: Row, index: number) => {
    row.index = index;
  });
  const list = make(VirtualList<Row>, {
    style: { width: 300, height: 500 },
    gap: 10,
    makeRow,
    renderRow,
    count: 1000,
    ...settings,
  });
  stage.addChild(list.node);
  runSeconds(FRAME_SECONDS);
  return { list, makeRow, renderRow };
}

/** Returns the index and the start of each row that a player sees. */
const seen = (list: VirtualList<Row>): [index: number, top: number][] =>
  list.content.nodes
    .filter((node) => node.visible)
    .map((node) => ({ node, top: node.toGlobal({ x: 0, y: 0 }).y }))
    .filter(({ node, top }) => top + node.height > 0 && top < 500)
    .map(({ node, top }): [number, number] => [node.getComponent(Row)!.index, Math.round(top)])
    .sort((a, b) => a[1] - b[1] || a[0] - b[0]);

// The stage outlives a test, so a list left on it would still be there for the next one.
afterEach(() => {
  for (const node of stage.nodes) node.destroy();
});

test('a long fling creates no rows and leaves no gaps', () => {
  const { list, makeRow } = show();
  const made = makeRow.mock.calls.length;
  swipe(50, 450, { y: -400 });
  for (let frame = 0; frame < 200; frame++) {
    runSeconds(FRAME_SECONDS);
    const rows = seen(list);
    // Only a gap may be free at either edge: the first row starts at 10 at the latest, and the
    // last one at 390 at the earliest, which makes it end at 490.
    expect(rows[0]![1]).toBeLessThanOrEqual(10);
    expect(rows.at(-1)![1]).toBeGreaterThanOrEqual(390);
    // Taking i from the index and i * 110 from the top must give the first row again, so no index
    // is skipped and no distance is off.
    for (const [i, [index, top]] of rows.entries()) expect([index - i, top - i * 110]).toEqual(rows[0]);
  }
  expect(list.offset).toBeGreaterThan(1500);
  expect(makeRow).toHaveBeenCalledTimes(made);
});

// 20 rows are 20 * 110 - 10 = 2190 long, so the offset ends at 2190 - 500 = 1690 and row 15 stands
// at 1650 - 1690 = -40. Two rows are shorter than the window and start at its top.
test.each([
  {
    count: 20,
    rows: [
      [15, -40],
      [16, 70],
      [17, 180],
      [18, 290],
      [19, 400],
    ],
  },
  {
    count: 2,
    rows: [
      [0, 0],
      [1, 110],
    ],
  },
  { count: 0, rows: [] },
])('at the end of a list that shrinks to $count rows', ({ count, rows }) => {
  const { list } = show();
  list.scrollToRow(999);
  runSeconds(0.1);
  list.count = count;
  // Checked before another frame runs, as setting `count` has to lay out the rows at once. The
  // second check shows that later frames don't move them.
  expect(seen(list)).toEqual(rows);
  runSeconds(0.1);
  expect(seen(list)).toEqual(rows);
});

test('fills each row once when its data arrive', () => {
  const { list, renderRow } = show({ count: 0 });
  list.refresh(3);
  expect(renderRow.mock.calls.map(([, index]) => index)).toEqual([0, 1, 2]);
});

// Row 20 reaches from 2200 to 2300. The shortest way from 0 aligns its end, 2300 - 500 = 1800;
// from 5000 it aligns its start, and from 2000 nothing moves. In the middle it has 200 on both
// sides. Row 5000 doesn't exist, so the list stops at its limit, 110,000 - 10 - 500.
test.each([
  { row: 20, align: undefined, from: 0, offset: 1800 },
  { row: 20, align: undefined, from: 5000, offset: 2200 },
  { row: 20, align: undefined, from: 2000, offset: 2000 },
  { row: 20, align: 'start', from: 2000, offset: 2200 },
  { row: 20, align: 'center', from: 0, offset: 2000 },
  { row: 5000, align: undefined, from: 0, offset: 109_490 },
] as const)('from $from to row $row, $align', ({ row, align, from, offset }) => {
  const { list } = show();
  list.offset = from;
  runSeconds(0.1);
  list.scrollToRow(row, 0.2, align);
  runSeconds(0.3);
  expect(list.offset).toBe(offset);
});

test('rows in view stay where they are while those above are measured', () => {
  const renderRow = (row: Row, index: number) => {
    row.index = index;
    row.style = { height: 50 + ((index * 37) % 90) };
  };
  const { list } = show({ uneven: true, renderRow });
  list.scrollToRow(999);
  expect(seen(list).at(-1)).toEqual([999, 500 - 50 - ((999 * 37) % 90)]);
  runSeconds(0.1);
  for (let i = 0; i < 40; i++) {
    const before = new Map(seen(list));
    list.offset -= 45;
    runSeconds(0.1);
    // A row that was in view before must move by exactly 45, even if rows above it turn out longer
    // or shorter than assumed. Rows that have just come into view have no earlier position and
    // pass.
    for (const [index, top] of seen(list)) expect(top - (before.get(index) ?? top - 45)).toBe(45);
  }
  const [first, second] = seen(list);
  list.rowAt(second![0])!.style = { height: 200 };
  runSeconds(FRAME_SECONDS);
  expect(seen(list)[0]).toEqual(first);
  // The resized row starts below the window's top, so the offset stays and only the rows after it
  // move: 200 + 10.
  expect(seen(list)[2]![1] - second![1]).toBe(210);
});

test('a grid ends in the middle of a line', () => {
  const { list } = show({ columns: 3, count: 100 });
  list.scrollToRow(99);
  // 100 rows make 34 lines, the last with a single row. Five lines are in view at the end: 4 * 3 +
  // 1 = 13.
  expect(seen(list)).toHaveLength(13);
  expect(list.rowAt(98)!.node.width).toBeCloseTo(280 / 3, 0);
  expect(list.indexOf(list.rowAt(97)!)).toBe(97);
});

test('a list keeps its state while it is hidden', () => {
  const { list, renderRow } = show();
  list.scrollToRow(500);
  runSeconds(0.1);
  const rows = seen(list);
  // Forgets the earlier calls, so that only filling after the list was hidden would count.
  renderRow.mockClear();
  list.visible = false;
  runSeconds(0.1);
  list.visible = true;
  runSeconds(0.1);
  expect(seen(list)).toEqual(rows);
  expect(renderRow).not.toHaveBeenCalled();
});

test('`linesPerFrame` limits the rows that are created at a time', () => {
  const { makeRow } = show({ linesPerFrame: 2 });
  // One column means one `makeRow` call per line. When the two lines of a frame are used up,
  // `makeLine` returns nothing and schedules another pass.
  expect(makeRow).toHaveBeenCalledTimes(2);
  runSeconds(FRAME_SECONDS);
  expect(makeRow).toHaveBeenCalledTimes(4);
  runSeconds(0.1);
  expect(makeRow).toHaveBeenCalledTimes(6);
});

test('turns pages, of which the last one is short', () => {
  const { list } = show({ gap: 0, count: 12, linesPerPage: 5 });
  // A page is 500 long, but 12 rows end at 1200 - 500 = 700, where page 2 rests. A further swipe
  // changes nothing, and the way back leads to 500 and then 0.
  const pages = [-1, -1, -1, 1, 1].map((way) => {
    swipe(50, 250, { y: way * 80 });
    runSeconds(1.5);
    return [list.page, list.offset];
  });
  expect(pages).toEqual([
    [1, 500],
    [2, 700],
    [2, 700],
    [1, 500],
    [0, 0],
  ]);
});

test('a page of one row fills the window, and stays in view when that changes', () => {
  const { list } = show({
    gap: 20,
    count: 9,
    linesPerPage: 1,
    // Without a height of its own, the row shows the one that the list gives it.
    makeRow: () => make(Row, { style: {} }),
    page: 3,
  });
  expect([seen(list), list.rowAt(3)!.node.height]).toEqual([[[3, 0]], 500]);
  // Page 3 moves from 3 * 520 to 3 * 420, so keeping the old offset would show the wrong place.
  list.style = { height: 400 };
  runSeconds(FRAME_SECONDS);
  expect([seen(list)[0], list.rowAt(3)!.node.height]).toEqual([[3, 0], 400]);
});

test('cells that are smaller than their columns stay together', () => {
  const makeRow = () => make(Row, { style: { width: 50, height: 100 } });
  const { list } = show({ columns: 3, makeRow, count: 5 });
  // Three cells and two gaps take 170, which leaves (300 - 170) / 2 = 65 on the left. Row 3 opens
  // the incomplete second line and still starts at 65.
  expect([0, 1, 2, 3].map((index) => list.rowAt(index)!.node.toGlobal({ x: 0, y: 0 }).x)).toEqual([65, 125, 185, 65]);
});

test('an endless list turns back from its first page to the last', () => {
  const onPage = vi.fn();
  const { list } = show({ gap: 0, count: 15, linesPerPage: 5, endless: true, onPage });
  swipe(50, 250, { y: 80 });
  runSeconds(1.5);
  swipe(50, 250, { y: -80 });
  runSeconds(1.5);
  // Going back from page 0 leads to page -1, which is reported as 2 of the 3 pages.
  expect(onPage.mock.calls.flat()).toEqual([2, 0]);
  expect(seen(list)[0]).toEqual([0, 0]);
});

test('rows that are all in view follow the finger only when they are loose', () => {
  for (const loose of [false, true]) {
    const { list } = show({ count: 2, loose, centered: true });
    drag(50, 250, { y: 100 }, 1);
    expect(seen(list)[0]![1] > 150).toBe(loose);
    lift(50, 350);
    runSeconds(2);
    // Both rows take 210, so they rest at (500 - 210) / 2 = 145.
    expect(seen(list)).toEqual([
      [0, 145],
      [1, 255],
    ]);
    // The next list in the loop takes the same place, before `afterEach` runs.
    list.destroy();
  }
});

test.each([
  { count: 3, what: 'repeats what is too short for the window' },
  { count: 7, what: 'begins again at its end' },
])('an endless list of $count rows $what', ({ count }) => {
  const { list, makeRow } = show({ count, endless: true });
  const made = makeRow.mock.calls.length;
  const check = () => {
    const rows = seen(list);
    expect(rows[0]![1]).toBeLessThanOrEqual(10);
    expect(rows.at(-1)![1]).toBeGreaterThanOrEqual(390);
    for (const [i, [index, top]] of rows.entries()) {
      // With 3 rows a round is 330, less than the window, so the same index can be in view twice.
      expect([index, top - i * 110]).toEqual([(rows[0]![0] + i) % count, rows[0]![1]]);
    }
  };
  for (const y of [-400, 300, 300, 300]) {
    swipe(50, 250, { y });
    for (let frame = 0; frame < 60; frame++) {
      runSeconds(FRAME_SECONDS);
      check();
    }
  }
  expect(makeRow).toHaveBeenCalledTimes(made);
  list.scrollToRow(count - 1, 0.2, 'start');
  runSeconds(0.5);
  expect(seen(list).find(([, top]) => top === 0)).toEqual([count - 1, 0]);
  list.count = 0;
  expect(seen(list)).toEqual([]);
});

test('scrolls by itself for ever, or for a distance with one callback at its end', () => {
  const { list } = show({ count: 6, endless: true });
  list.autoScroll(100);
  const tops = [20, 1, 20].map((seconds) => {
    runSeconds(seconds);
    return seen(list)[0]![1];
  });
  expect(new Set(tops).size).toBe(3);
  // After 41 seconds at 100 pixels per second the offset is still below one round of 6 * 110, as
  // whole rounds are subtracted.
  expect(list.offset).toBeLessThan(660);

  const onEnd = vi.fn();
  list.scrollToRow(0, 0, 'start');
  // One round and two rows, so row 2 ends at the top. The glide takes 3 * 880 / 2000 = 1.32
  // seconds, which is why the callback is still due after 1.2.
  list.glideBy(660 + 220, 2000, onEnd);
  runSeconds(1.2);
  expect(onEnd).not.toHaveBeenCalled();
  runSeconds(2);
  expect(seen(list)[0]).toEqual([2, 0]);
  expect(onEnd).toHaveBeenCalledOnce();
});
