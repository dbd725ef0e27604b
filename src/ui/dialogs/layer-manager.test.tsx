import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { FloatingBtnType, ShortcutBtnType } from '../../core/constants/const';
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { step } from '../../engine/frame';
import { stage, touches } from '../../engine/game';
import { Node } from '../../engine/node';
import { loadScene } from '../../engine/scenes';
import { fitScreenSize, screen } from '../../engine/screen';
import { shownTexts } from '../../engine/testing/shown-texts';
import { Box } from '../kit/box';
import { Button } from '../kit/button';
import { DialogFrame } from '../kit/frame';
import { uiServices } from '../services';
import { BaseDialog } from './base-dialog';
import { DialogName } from './dialog-name';
import { dialogs } from './dialogs';
import { LayerManager } from './layer-manager';
import { MainInput } from './main-input';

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

class Guild extends Talking {
  view = () => <DialogFrame title="Guild" onClose={this.onClickCloseBtn} />;
}

/** Listens to other dialogs that close, and counts frames. */
class Arena extends Talking {
  override onLoad() {
    this.on.addEvent('CLOSE_DIALOG', (name) => said.push(`hears of ${name}`));
    this.schedule(() => said.push('tick'), 0);
  }
  override preClose() {
    super.preClose();
    EventCenter.instance.emit('CLOSE_DIALOG', 'MailDlg');
  }
}

for (const name of [DialogName.GuildDlg, DialogName.FriendsDlgUI]) dialogs.add(name, () => new Guild());
dialogs.add(DialogName.ArenaDlg, () => new Arena());
dialogs.add(DialogName.ShopDlg, () => new Shop());
dialogs.add(DialogName.MailDlg, () => new Talking());
dialogs.add(DialogName.RechargePopDlg, () => new Question());

const layers = () => LayerManager.instance!;
const wait = () => {
  for (let i = 0; i < 30; i++) step(1 / 60);
};

beforeEach(async () => {
  vi.spyOn(MyLog, 'log').mockImplementation(() => {});
  await loadScene('main');
  said.length = 0;
});

test('opening a dialog again refreshes it and brings it to the front', () => {
  const { showDlg } = LayerManager.prototype;
  for (const [name, params] of [
    ['ShopDlg', 'a'],
    ['MailDlg', 'b'],
    ['ShopDlg', 'c'],
  ] as const) {
    showDlg.call(layers(), name, params);
  }
  expect(told()).toBe('ShopDlg a, MailDlg b, ShopDlg c');
  expect(layers().openDialogNames).toEqual(['MailDlg', 'ShopDlg']);
});

test('a dialog may close itself while it opens, and open another while it closes', () => {
  layers().showDlg('ShopDlg', 'nothing');
  expect(layers().isOpened('ShopDlg')).toBe(false);
  expect(stage.find('ShopDlg')).toBe(null);
  told();
  const end = EventCenter.instance.on(
    'CLOSE_DIALOG',
    (name) => name === 'MailDlg' && layers().showDlg('MailDlg', 'again'),
  );
  layers().showDlg('MailDlg', 'first');
  layers().closeDlg('MailDlg');
  end();
  expect(told()).toBe('MailDlg first, MailDlg closes, MailDlg again');
  expect(layers().openDialogNames).toEqual(['MailDlg']);
});

test("a dialog that was closed can't close a new one of the same name", () => {
  layers().showDlg('ArenaDlg', 'first');
  const first = layers().topDialog!;
  layers().closeDlg('ArenaDlg');
  wait();
  expect(told()).toBe('ArenaDlg first, ArenaDlg closes, hears of MailDlg');
  layers().showDlg('ArenaDlg', 'second');
  first.onClickCloseBtn();
  expect(layers().openDialogNames).toEqual(['ArenaDlg']);
});

test('two quick taps on the close button close one dialog', () => {
  for (const name of ['ShopDlg', 'GuildDlg', 'FriendsDlgUI'] as const) layers().showDlg(name);
  wait();
  const { x, y } = layers().topDialog!.node.find('btnClose')!.toGlobal({ x: 30, y: 30 });
  const tap = () => {
    touches.start(1, x, y);
    touches.end(1, x, y);
    return layers().openDialogNames;
  };
  expect(tap()).toEqual(['ShopDlg', 'GuildDlg']);
  expect(tap()).toEqual(['ShopDlg', 'GuildDlg']);
  wait();
  expect(tap()).toEqual(['ShopDlg']);
});

test('entering a dungeon closes the dialogs of the center layer, but not those that open because of it', () => {
  GlobalData.playerData.curMapId = 'f1001';
  const end = EventCenter.instance.on('CLOSE_DIALOG', (name) => name === 'MailDlg' && layers().showDlg('MailDlg'));
  for (const name of ['ShopDlg', 'MailDlg'] as const) layers().showDlg(name);
  EventCenter.instance.emit('MAP_ENTER', 'f1001');
  end();
  GlobalData.playerData.curMapId = '';
  expect(layers().openDialogNames).toEqual(['MailDlg']);
});

test('nothing under a dialog can be touched, and a touch beside a popup closes it', () => {
  layers().showDlg('ShopDlg');
  layers().showDlg('RechargePopDlg');
  wait();
  told();
  const tap = (x: number, y: number) => {
    touches.start(1, x, y);
    touches.end(1, x, y);
    wait();
  };
  tap(20, 20);
  expect(told()).toBe('RechargePopDlg closes');
  wait();
  tap(20, 20);
  expect(told()).toBe('bought');
});

test('Escape taps the close button of the top-most dialog, and does nothing if there is none', () => {
  const keys = stage.find('main/MainInput')!.getComponent(MainInput)!;
  const press = () => {
    keys.goBack();
    return layers().openDialogNames;
  };
  layers().showDlg('ShopDlg');
  layers().showDlg('GuildDlg');
  layers().showDlg('RechargePopDlg');
  wait();
  expect(press()).toEqual(['ShopDlg', 'GuildDlg']);
  // The layer that dimmed the world behind the page is still fading out.
  expect(press()).toEqual(['ShopDlg']);
  expect(press()).toEqual(['ShopDlg']);
});

test('a page stands below the notch, however the phone is turned while it is open', () => {
  const turn = (width: number, height: number, top: number) => {
    const view = fitScreenSize(width, height, 1);
    screen.set(view, { left: 0, top, right: 0, bottom: 0 });
    stage.setSize(view.width, view.height);
    wait();
    return stage.find('GuildDlg/btnClose')!.toGlobal({ x: 0, y: 0 }).y;
  };
  layers().showDlg('GuildDlg');
  const flat = turn(812, 375, 0);
  expect([turn(375, 812, 20), turn(812, 375, 0)]).toEqual([flat + 40, flat]);
});

test('the back key closes the top-most dialog, then the page of the main screen, and then leaves the game', () => {
  const browser = new EventTarget();
  const steps: unknown[] = [null];
  let at = 0;
  const go = (by: number) => {
    at += by;
    browser.dispatchEvent(Object.assign(new Event('popstate'), { state: steps[at] }));
  };
  const pushState = vi.fn((state: unknown) => steps.splice(++at, steps.length, state));
  let calls = 0;
  const history = { pushState, forward: () => calls++ };
  /** Runs the history steps that browsers take only a moment after they were requested. */
  const arrive = () => {
    for (; calls; calls--) go(1);
  };
  Object.defineProperty(history, 'state', { get: () => steps[at] });
  vi.stubGlobal('window', Object.assign(browser, { history }));
  const input = new MainInput();
  stage.addChild(input.node);
  let isPageOpen = true;
  provideServices(uiServices, { isPageOpen: () => isPageOpen });
  const end = EventCenter.instance.on('SWITCH_MAIN_VIEW', ({ index }) => {
    isPageOpen = index !== 2;
  });

  for (const name of ['GuildDlg', 'RechargePopDlg'] as const) layers().showDlg(name);
  const left = [];
  while (at > 0) {
    wait();
    go(-1);
    arrive();
    left.push([...layers().openDialogNames, isPageOpen]);
  }
  expect(left).toEqual([['GuildDlg', true], [true], [false]]);
  steps.push('another site');
  for (const name of ['GuildDlg', 'RechargePopDlg'] as const) layers().showDlg(name);
  arrive();
  expect(steps[at]).toBe('dialog');
  // Browsers skip history entries that were added without a touch.
  expect(pushState).toHaveBeenCalledOnce();
  end();
  input.destroy();
  vi.unstubAllGlobals();
});

test('notices are kept for the main screen until their dialog opens', () => {
  const news: unknown[] = [];
  const end = EventCenter.instance.on('FLOATING', (order, { type }) => news.push([order, type]));
  const { HOF, Mail } = ShortcutBtnType;
  const note = (key: string, count = 0) => layers().addTipsByShortcutBtn(HOF, () => {}, '', count, false, key);
  layers().addTipsByShortcutBtn(Mail, () => {}, 'MailDlg', 3);
  note('Ava', 1);
  note('Corin');
  note('Ava', 2);
  expect(layers().noticesWithButton.map(({ type, key, count }) => [type, key, count])).toEqual([
    [Mail, '', 3],
    [HOF, 'Corin', 0],
    [HOF, 'Ava', 2],
  ]);
  news.length = 0;
  layers().showDlg('MailDlg');
  layers().addTipsByShortcutBtn(Mail, () => {}, 'MailDlg', 4);
  layers().removeTipsShortcutBtn(HOF);
  expect(news).toEqual([
    [5, Mail],
    [5, HOF],
  ]);
  expect(layers().noticesWithButton).toEqual([]);
  end();
});

const { Fuben, Chat } = FloatingBtnType;
const floating = () => layers().floatingBtns.map(({ type }) => type);

test('a tap removes a floating button, unless it is permanent', () => {
  const tapped = vi.fn();
  const staysWhenTapped = true;
  layers().addFloatingBtn(Fuben, tapped);
  layers().addFloatingBtn(Chat, tapped, false, '', staysWhenTapped);
  for (const { cb } of layers().floatingBtns) cb();
  expect(tapped).toHaveBeenCalledTimes(2);
  expect(floating()).toEqual([Chat]);
});

test('a floating button shows its new text, and the others keep theirs', () => {
  layers().addFloatingBtn(Fuben, () => {}, false, '1 / 5');
  layers().addFloatingBtn(Chat, () => {}, false, 'Hello');
  layers().updateFloatingBtn({ type: Fuben, rich: '2 / 5' });
  expect(layers().floatingBtns.map(({ rich }) => rich)).toEqual(['2 / 5', 'Hello']);
});

test('while its dialog is open a floating button does nothing, and none is added', () => {
  const tapped = vi.fn();
  const add = () => layers().addFloatingBtn(Chat, tapped, false, '', true, 'MailDlg');
  add();
  layers().showDlg('MailDlg');
  layers().floatingBtns[0]!.cb();
  expect(tapped).not.toHaveBeenCalled();
  layers().removeFloatingBtn(Chat);
  add();
  expect(floating()).toEqual([]);
});

test('closed dialogs leave neither nodes nor listeners behind', () => {
  const count = () => {
    wait();
    return [Node.count, EventCenter.instance.size];
  };
  const before = count();
  for (let i = 0; i < 5; i++) {
    layers().showOrHideDlg('ShopDlg');
    layers().showDlg('RechargePopDlg');
    layers().showOrHideDlg('ShopDlg');
    layers().closeDlg('RechargePopDlg');
  }
  expect(count()).toEqual(before);
});

test('opening an unknown dialog tells the player', () => {
  const error = vi.spyOn(MyLog, 'error').mockImplementation(() => {});
  layers().showDlg('BankDlg');
  expect(error).toHaveBeenCalledWith('没有此对话框信息', 'BankDlg');
  expect(shownTexts()).toContain('Feature not available');
});
