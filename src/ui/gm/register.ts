import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { services } from '../../core/services';
import { SetManager } from '../../core/set-manager';
import { Main, mainScene } from '../../core/start/main';
import { frameRate } from '../../engine/game';
import { make } from '../../engine/make';
import { DialogName } from '../dialogs/dialog-name';
import { dialogs } from '../dialogs/dialogs';
import { MsgManager } from '../messages/msg-manager';
import { GmDlg } from './gm-dlg';
import { gmWords } from './gm-words';
import { Statistics } from './statistics';

/** Index of the main screen's page that shows the fight. */
const ADVENTURE_PAGE_INDEX = 2;

const toggleConfig = (key: 'showMainUI' | 'showAllRed') =>
  SetManager.setRuntimeConfig(key, 1 - SetManager.getRuntimeConfig(key));

dialogs.add(DialogName.GmDlg, () => new GmDlg());
mainScene.add('Statistics', {
  layer: 'ToastLayer',
  create: () => make(Statistics, { visible: services.platform.isLocalDebug }),
});

gmWords.add('wexofps', { match: 'input', run: showStatistics });
gmWords.add('printlog', {
  match: 'input',
  run: () => {
    MyLog.FORCE_SHOW = !MyLog.FORCE_SHOW;
  },
});
gmWords.add('hideUI', {
  match: 'input',
  run: () => {
    toggleConfig('showMainUI');
    EventCenter.instance.emit(EventType.HIDE_UI1);
    EventCenter.instance.emit(EventType.SWITCH_MAIN_VIEW, { index: ADVENTURE_PAGE_INDEX });
  },
});
gmWords.add('hideRed', {
  match: 'input',
  run: () => {
    if (!services.platform.isLocalTest) return;
    toggleConfig('showAllRed');
    EventCenter.instance.emit(EventType.HIDE_ALLRED);
  },
});
gmWords.add('wexorate', {
  match: 'part',
  run: (rate) => {
    frameRate.limit = Number(rate) || Number.POSITIVE_INFINITY;
  },
});
gmWords.add('wexozoom', { match: 'part', run: setZoom });

function showStatistics(): void {
  const { node } = Main.instance!.layers.ToastLayer;
  const statistics = node.find('Statistics')!;
  statistics.visible = !statistics.visible;
}

function setZoom(text: string): void {
  const factor = text.trim() ? Number(text) : Number.NaN;
  if (Number.isNaN(factor)) MsgManager.showText('Illegal input');
  else if (factor < 0.01 || factor > 10) MsgManager.showText('The input value is too large, 0.01~10');
  else SetManager.setSceneZoom(factor);
}
