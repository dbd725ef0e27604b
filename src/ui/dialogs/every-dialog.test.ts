import { expect, test, vi } from 'vitest';
import '../../core/feature';
import '../feature';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { counts } from '../../core/start/counts';
import { loadScene } from '../../engine/scenes';
import { serve } from '../../engine/testing/files';
import { wait } from '../../engine/testing/finger';
import { BaseDialog } from './base-dialog';
import type { DialogName } from './dialog-name';
import { dialogs } from './dialogs';
import { LayerManager } from './layer-manager';

const ROUNDS = 50;

const rewards = Array.from({ length: 23 }, (_, i) => ({ tempId: `I${i}`, count: i }));
/** What they are opened with, where nothing won't do. */
const params: Partial<Record<DialogName, unknown>> = {
  CommonPopDlg: { msg: 'Kick out Corin?', params: { delayTime: 3, currency: 1 } },
  CommonPopDlg2: { msg: 'Reset?', params: { cost: rewards[1] } },
  OtherPopDlg: { msg: 'Go to Moonwatch?' },
  XiYouFuHuoPopDlg: { msg: 'The Barrow King is back.' },
  RuleDlg: { msg: 'One\nTwo', title: 'Tip:' },
  SelectionDlg: { list: rewards, onOk: () => {} },
  SelectionHuanDlg: { list: rewards, onOk: () => {} },
  ShowReward: rewards,
  ShowMonsterDropDlg: [['I1', '2']],
  TipsDlg: { tipsData: 'A tip' },
  CommonTimerBlockDlg: 2,
};

/** The same chance in every run. */
let seed = 7;
const random = () => {
  seed = (seed * 16_807) % 2_147_483_647;
  return seed / 2_147_483_647;
};

function openAndClose(names: readonly DialogName[]): void {
  const layers = LayerManager.instance!;
  const steps = [...names, ...names].sort(() => random() - 0.5);
  for (const name of steps) {
    layers.showOrHideDlg(name, params[name]);
    wait(random() * 0.2);
  }
  for (const name of layers.openDialogs) layers.closeDlg(name);
  wait(1);
}

test('every dialog can be opened and closed at any time, and leaves nothing behind', async () => {
  serve({});
  vi.spyOn(MyLog, 'log').mockImplementation(() => {});
  const error = vi.spyOn(console, 'error');
  await loadScene('main');
  GlobalData.playerData.gm = 1;
  const names = dialogs.entries().flatMap(([name, make]) => (make() instanceof BaseDialog ? name : []));
  // What the first opening brings to life stays: managers, and nodes to be used again.
  openAndClose(names);
  const before = counts();
  for (let round = 0; round < ROUNDS; round++) openAndClose(names);
  expect(counts()).toEqual(before);
  expect(error).not.toHaveBeenCalled();
});
