import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { EventCenter } from '../../core/events/event-center';
import { MyLog } from '../../core/my-log';
import { loadScene } from '../../engine/scenes';
import { Box, Column } from '../kit/box';
import { BaseDialog } from './base-dialog';
import { BaseView } from './base-view';
import { DialogName } from './dialog-name';
import { dialogs } from './dialogs';
import { LayerManager } from './layer-manager';
import { UiUtils } from './ui-utils';

const { StorageDlg, RechargePopDlg, NewItemView } = DialogName;
const said: string[] = [];
const told = () => said.splice(0).join(', ');

class Panel extends BaseView<string> {
  override refresh(params?: string) {
    said.push(`shows ${params}`);
  }
  override onDestroy() {
    said.push('destroyed');
  }
}
class Tabs extends BaseDialog {
  readonly left = new Column();
  readonly right = new Column();
  view = () => [this.left, this.right];
}

dialogs.add(DialogName.BagDlg, () => new Tabs());
for (const name of [StorageDlg, RechargePopDlg, NewItemView]) dialogs.add(name, () => new Panel());

let tabs: Tabs;

beforeEach(async () => {
  vi.spyOn(MyLog, 'log').mockImplementation(() => {});
  await loadScene('main');
  LayerManager.instance!.showDlg(DialogName.BagDlg);
  tabs = LayerManager.instance!.topDialog as Tabs;
  told();
});

test('only one view of a group is visible, and hidden ones keep their state', () => {
  const opened = vi.fn();
  const closed = vi.fn();
  const ends = [EventCenter.instance.on('OPEN_DIALOG', opened), EventCenter.instance.on('CLOSE_DIALOG', closed)];
  const show = (name: DialogName | '', params?: string, group = 1) => tabs.showSubView(name, tabs.left, group, params);
  const first = show(StorageDlg, 'a');
  show(NewItemView, 'apart', 0);
  show(RechargePopDlg, 'b');
  expect([StorageDlg, RechargePopDlg, NewItemView].map((name) => tabs.subViewIsOpen(name))).toEqual([
    false,
    true,
    true,
  ]);
  expect(first!.visible).toBe(false);

  expect(show(StorageDlg, 'c')).toBe(first);
  expect(first!.dataSource).toBe('c');
  expect(told()).toBe('shows a, shows apart, shows b, shows c');
  expect(opened.mock.calls.flat()).toEqual([StorageDlg, NewItemView, RechargePopDlg, StorageDlg]);
  show('');
  expect(closed.mock.calls.flat()).toEqual([StorageDlg, RechargePopDlg, StorageDlg]);
  expect(tabs.subViewIsOpen(NewItemView)).toBe(true);
  for (const end of ends) end();
});

test('a view moves to the parent in which it is shown last, and can be destroyed', () => {
  const view = tabs.showSubView(StorageDlg, tabs.left)!;
  tabs.showSubView(StorageDlg, tabs.right);
  expect(view.node.parentNode).toBe(tabs.right.node);
  tabs.hideSubView(StorageDlg, true);
  expect(view.isValid).toBe(false);
  expect(tabs.showSubView(StorageDlg, tabs.left)).not.toBe(view);
  told();
  LayerManager.instance!.closeDlg(DialogName.BagDlg);
});

test('a parent gets one child for each entry', () => {
  const parent = new Column();
  const show = (...names: string[]) => {
    UiUtils.syncNodes(parent, Box, names, (child, name, index) => {
      child.name = `${index} ${name}`;
    });
    return parent.node.nodes.filter(({ visible }) => visible).map(({ label }) => label);
  };
  expect(show('a', 'b', 'c')).toEqual(['0 a', '1 b', '2 c']);
  expect(show('d')).toEqual(['0 d']);
  expect(show('e', 'f')).toEqual(['0 e', '1 f']);
  expect(parent.node.nodes).toHaveLength(3);
});
