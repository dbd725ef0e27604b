import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { EventCenter } from '../../core/events/event-center';
import { MyLog } from '../../core/my-log';
import { step } from '../../engine/frame';
import { touches } from '../../engine/game';
import { Node } from '../../engine/node';
import { loadScene } from '../../engine/scenes';
import { Box } from '../kit/box';
import { Button } from '../kit/button';
import { BaseDialog } from './base-dialog';
import { DialogName } from './dialog-name';
import { dialogs } from './dialogs';
import { LayerManager } from './layer-manager';

const said: string[] = [];
const told = () => said.splice(0).join(', ');

class Talking extends BaseDialog<string> {
  override refresh(params?: string) {
    said.push(`${this.dlgName} ${params}`);
    if (params === 'nothing') LayerManager.instance!.closeDlg(this.dlgName);
  }
  override preClose() {
    said.push(`${this.dlgName} closes`);
  }
}

class Question extends Talking {
  override kind = 'popup' as const;
  override closesOutside = true;
  view = () => <Box style={{ width: 400, height: 200 }} />;
}

class Shop extends Talking {
  view = () => <Button name="buy" text="Buy" onTap={() => said.push('bought')} />;
}

dialogs.add(DialogName.ShopDlg, () => new Shop());
dialogs.add(DialogName.MailDlg, () => new Talking());
dialogs.add(DialogName.CommonPopDlg, () => new Question());

const layers = () => LayerManager.instance!;
const wait = () => {
  for (let i = 0; i < 30; i++) step(1 / 60);
};

beforeEach(async () => {
  vi.spyOn(MyLog, 'log').mockImplementation(() => {});
  await loadScene('main');
  said.length = 0;
});

test('a second opening refreshes and raises the same dialog', () => {
  const { showDlg } = LayerManager.prototype;
  for (const [name, params] of [
    ['ShopDlg', 'a'],
    ['MailDlg', 'b'],
    ['ShopDlg', 'c'],
  ] as const) {
    showDlg.call(layers(), name, params);
  }
  expect(told()).toBe('ShopDlg a, MailDlg b, ShopDlg c');
  expect(layers().openDialogs).toEqual(['MailDlg', 'ShopDlg']);
});

test('a dialog may close itself while it opens, and open another while it closes', () => {
  layers().showDlg('ShopDlg', 'nothing');
  expect(layers().isOpened('ShopDlg')).toBe(false);
  told();
  const end = EventCenter.instance.on(
    'CLOSE_DIALOG',
    (name) => name === 'MailDlg' && layers().showDlg('MailDlg', 'again'),
  );
  layers().showDlg('MailDlg', 'first');
  layers().closeDlg('MailDlg');
  end();
  expect(told()).toBe('MailDlg first, MailDlg closes, MailDlg again');
  expect(layers().openDialogs).toEqual(['MailDlg']);
});

test('nothing under a dialog can be touched, and a touch beside a popup closes it', () => {
  layers().showDlg('ShopDlg');
  layers().showDlg('CommonPopDlg');
  wait();
  told();
  const tap = (x: number, y: number) => {
    touches.start(1, x, y);
    touches.end(1, x, y);
    wait();
  };
  tap(20, 20);
  expect(told()).toBe('CommonPopDlg closes');
  tap(20, 20);
  expect(told()).toBe('bought');
});

test('nothing is left behind', () => {
  const count = () => {
    wait();
    return [Node.count, EventCenter.instance.size];
  };
  const before = count();
  for (let i = 0; i < 5; i++) {
    layers().showOrHideDlg('ShopDlg');
    layers().showDlg('CommonPopDlg');
    layers().showOrHideDlg('ShopDlg');
    layers().closeDlg('CommonPopDlg');
  }
  expect(count()).toEqual(before);
});

test('a name without a dialog is told', () => {
  const error = vi.spyOn(MyLog, 'error').mockImplementation(() => {});
  layers().showDlg('GuildDlg');
  expect(error).toHaveBeenCalledWith('没有此对话框信息', 'GuildDlg');
});
