/*
 * Puts rows with various numbers of items on the stage, lets time run and then checks which nodes
 * are shown and where they end. The number of visible cells is known only after a layout, so each
 * new row or width needs `runSeconds` before anything is measured. Item cells come from a simple
 * service set up once for all tests.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import '../../core/feature';
import { provideServices } from '../../core/declare-services';
import { stage } from '../../engine/game';
import { textOf } from '../../engine/inspector';
import { make } from '../../engine/make';
import { loadScene } from '../../engine/scenes';
import { shownNodes, visibleArea } from '../../engine/shown';
import { runSeconds, tap } from '../../engine/testing/finger';
import { Row } from '../kit/box';
import { ItemCell } from '../kit/item-cell';
import { StepFoot } from '../kit/step-foot';
import { Strip } from '../kit/strip';
import { PackRow } from '../offers/pack-row';
import { uiServices } from '../services';
import { TipsManager } from '../tips/tips-manager';
import { List } from '../widgets/list';
import { GiftCells } from './gift-cells';
import { MoreCell } from './more-cell';
import { type Task, TaskRow } from './task-row';

const WIDTH = 640;
/**
 * `things(2)` gives the ids `I000` and `I001`, each paired with '5'.
 */
const things = (count: number) => Array.from({ length: count }, (_, i) => [`I00${i}`, '5'] as const);

// The cells have their real size, but their `init` does nothing, so the tests measure the layout
// and not the pictures of items.
beforeAll(async () => {
  await loadScene('main');
  provideServices(uiServices, {
    createItemCell: (size) => Object.assign(make(ItemCell, { size }), { init() {}, registerHandler() {} }),
  });
});

const pack = (count: number) => (
  <PackRow
    pack={{ id: '1', name: 'Pack', items: things(count), price: '5 Dollars', bought: 0, limit: 1, quota: '' }}
    onTake={() => {}}
  />
);
const taskOf = (count: number): Task => ({
  id: '1',
  state: 'claimable',
  done: 3,
  need: 3,
  items: things(count),
  text: 'Fell three wolves',
});
const task = (count: number) => {
  const row = make(TaskRow, { onClaim: () => {} });
  row.dataSource = taskOf(count);
  return row;
};
const price = (count: number) => {
  const foot = make(StepFoot, { text: 'Upgrade' });
  foot.step = { goal: 'Next level', costs: things(count).map(() => ({ icon: 'coins', have: 1200, need: 3400 })) };
  // The name lets the shared test find this button in the same way as those of the other rows.
  foot.button.name = 'btnStep';
  return foot;
};

test.each([
  ['a pack', pack, 'getGiftBtn'],
  ['a task', task, 'btnClaim'],
  ['a price', price, 'btnStep'],
] as const)('%s with any number of items keeps its button visible', (_, makeRow, button) => {
  for (const count of [1, 6, 9, 30]) {
    const row = makeRow(count);
    row.style = { width: WIDTH };
    stage.addChild(row.node);
    runSeconds(0.1);
    const { right } = visibleArea(row.node.find(button)!);
    expect(right).toBeLessThanOrEqual(WIDTH);
    // Checking every shown node also catches an item or label that sticks out while the button
    // itself still fits.
    for (const node of shownNodes(row.node)) expect(visibleArea(node).right).toBeLessThanOrEqual(WIDTH);
    row.destroy();
  }
});

test('a full row says how many more items there are, and shows them on a tap', () => {
  // Replaces the real tip, so the tap leaves only a recorded call to look at.
  const show = vi.spyOn(TipsManager, 'showTipsDlg').mockImplementation(() => {});
  const row = task(9);
  row.style = { width: WIDTH };
  stage.addChild(row.node);
  runSeconds(0.7);
  const more = shownNodes(row.node).find((node) => node.getComponent(MoreCell))!;
  const seen = shownNodes(row.node).filter((node) => node.getComponent(ItemCell)).length;
  // The number on the last cell and the item cells in view must add up to nine, however many fit.
  expect(textOf(more)).toBe(`+${9 - seen}`);
  const { left, top } = visibleArea(more);
  tap(left + 10, top + 10);
  // The tip gets all nine items, including those already in view.
  expect(show.mock.calls[0]?.[0].tipsData).toEqual({ items: things(9) });
  row.destroy();
});

test('a row that becomes wider shows more items, and a strip shows all of them', () => {
  const line = make(GiftCells, { size: 80, items: things(6), grow: 1 });
  const row = make(Row, { children: line });
  stage.addChild(row.node);
  const countAt = (width: number) => {
    row.style = { width };
    runSeconds(0.1);
    return shownNodes(row.node).filter((node) => node.getComponent(ItemCell)).length;
  };
  // At 300 there is room for three cells of 80, and the third place goes to the "+4" cell, so two
  // items remain. At 640 all six fit. Going back to 300 shows that cells are hidden again, too.
  expect([300, WIDTH, 300].map(countAt)).toEqual([2, 6, 2]);
  row.replaceChildren(
    make(Strip, { style: { width: 300 }, children: make(GiftCells, { items: things(6), scrolls: true }) }),
  );
  // With `scrolls` the cells take their full length inside the strip, so the width of 300 hides
  // none of them.
  expect(countAt(300)).toBe(6);
  row.destroy();
});

test('rows of a list also show as many items as fit', () => {
  const list = new List<TaskRow, Task>({
    name: 'tasks',
    makeRow: () => make(TaskRow, { compact: true, onClaim: () => {} }),
  });
  list.style = { width: WIDTH, height: 300 };
  stage.addChild(list.node);
  list.setData([taskOf(9)]);
  runSeconds(0.1);
  const more = shownNodes(list.node).find((node) => node.getComponent(MoreCell))!;
  // One item and the "+8" cell share the room that the compact row leaves: 9 - 1 = 8.
  expect(textOf(more)).toBe('+8');
});
