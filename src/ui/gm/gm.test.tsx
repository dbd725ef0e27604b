import { beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { SetManager } from '../../core/set-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { loadScene } from '../../engine/scenes';
import { runSeconds } from '../../engine/testing/finger';
import { EditBox } from '../../engine/touch/edit-box';
import { Pressable } from '../../engine/touch/pressable';
import { LayerManager } from '../dialogs/layer-manager';
import { MsgManager } from '../messages/msg-manager';
import { uiServices } from '../services';

const sent = vi.fn();
const toast = vi.fn();

function give(cmd: string, input: string): void {
  const row = stage.find(cmd)!;
  row.find('txtInput')!.getComponent(EditBox)!.enter(input);
  row.find('btnUse')!.getComponent(Pressable)!.onTap!();
}

const open = () => {
  LayerManager.showDlgById('GmDlg');
  runSeconds(0.5);
  return LayerManager.instance!.isOpened('GmDlg');
};

beforeEach(async () => {
  vi.spyOn(MyLog, 'log').mockImplementation(() => {});
  vi.spyOn(MsgManager, 'showText').mockImplementation(toast);
  vi.clearAllMocks();
  Object.assign(uiServices, { sendMsg: sent });
  await loadScene('main');
  GlobalData.playerData.gm = 1;
  setTable(
    DataFileName.GameData,
    ['addmoney', 'date', 'zr'].map((cmd) => ({ cmd, name: cmd, desc: '' })),
  );
});

test.each([
  ['addmoney', '250', 'addmoney,250'],
  ['addmoney', '', 'addmoney'],
  ['date', '2027/01/31/12/30/00', 'date,2027/01/31/12/30/00'],
  ['zr', 'reddot,4,1', 'reddot,4,1'],
])('%s with "%s" sends "%s"', (cmd, input, str) => {
  open();
  give(cmd, input);
  expect(sent).toHaveBeenLastCalledWith(9, { str });
});

test("a command's input is filled with what was used last", () => {
  open();
  give('addmoney', '250');
  LayerManager.instance!.closeDlg('GmDlg');
  runSeconds(0.5);
  open();
  expect(stage.find('addmoney/txtInput')!.getComponent(EditBox)!.text).toBe('250');
});

test('the search finds commands by a few letters, and the ones used last come first', () => {
  const shown = () => ['addmoney', 'date', 'zr'].filter((cmd) => stage.find(cmd)?.isShown);
  const top = (cmd: string) => stage.find(cmd)!.toGlobal({ x: 0, y: 0 }).y;
  open();
  give('date', '');
  LayerManager.instance!.closeDlg('GmDlg');
  runSeconds(0.5);
  open();
  expect([top('zr') < top('date'), top('date') < top('addmoney')]).toEqual([true, true]);
  stage.find('search')!.getComponent(EditBox)!.enter('Mon');
  runSeconds(0.1);
  expect(shown()).toEqual(['addmoney']);
});

test.each([
  ['wexozoom,20', 'The input value is too large, 0.01~10'],
  ['wexozoom,near', 'Illegal input'],
])('the zoom can be set; "%s" leaves it unchanged and tells the player why', (input, why) => {
  open();
  const zoomAfter = (order: string) => {
    give('addmoney', order);
    return stage.find('main/scene')!.scale.x;
  };
  // Chinese keyboards write this comma.
  expect(zoomAfter('wexozoom，0.5')).toBe(0.5);
  expect(toast).not.toHaveBeenCalled();
  expect(zoomAfter(input)).toBe(0.5);
  expect(toast.mock.lastCall?.[0]).toBe(why);
  expect(sent).not.toHaveBeenCalled();
});

test('only testers can hide all red dots', () => {
  open();
  give('addmoney', 'hideRed');
  expect(SetManager.getRuntimeConfig('showAllRed')).toBe(1);
  services.platform.isLocalTest = true;
  give('addmoney', 'hideRed');
  expect(SetManager.getRuntimeConfig('showAllRed')).toBe(0);
  services.platform.isLocalTest = false;
  expect(sent).not.toHaveBeenCalled();
});

test.each([false, true])('statistics are visible from the start: %s; "wexofps" toggles them', async (isShown) => {
  services.platform.isLocalDebug = isShown;
  await loadScene('main');
  services.platform.isLocalDebug = false;
  GlobalData.playerData.gm = 1;
  const statistics = stage.find('Statistics')!;
  expect(statistics.isShown).toBe(isShown);
  open();
  give('addmoney', 'wexofps');
  expect(statistics.isShown).toBe(!isShown);
});

test("players who aren't GMs get neither the dialog nor an answer to commands", () => {
  open();
  GlobalData.playerData.gm = 0;
  give('addmoney', '250');
  expect(sent).not.toHaveBeenCalled();
  LayerManager.instance!.closeDlg('GmDlg');
  expect(open()).toBe(false);
});
