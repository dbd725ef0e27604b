import { GlobalData } from '../../../core/record/global-data';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { TimeManager } from '../../../core/time/time-manager';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { dialogTurn, type Turn, takeTurn } from '../../../ui/turns/turns';
import { currentLoot } from '../../loot/current-loot';
import { FubenMJPassInfoDlg } from './fuben-mj-pass-info-dlg';

dialogs.add(DialogName.FubenMJPassInfoDlg, () => new FubenMJPassInfoDlg());

/** Seconds in which the server tells what the last boss has left. */
const NEWS = 0.5;

/** When all was shared out. Who has got what may be told a few milliseconds later. */
let sharedAt = 0;
const LATER = 300;
messages.add(MsgId.S2C_212, 'Report', () => {
  sharedAt = SvrTimeUtils.clientTime;
});

/** Whoever still chooses, or looks who has got what, sees the report after that. */
const isSharing = (): boolean =>
  (!!currentLoot.loot && !currentLoot.isFolded) ||
  SvrTimeUtils.clientTime - sharedAt < LATER ||
  !!LayerManager.instance?.isOpened(DialogName.FubenReward7Dlg);

messages.add(MsgId.S2C_800, 'Report', (report) => {
  const turn: Turn = {
    ...dialogTurn(DialogName.FubenMJPassInfoDlg, () => report),
    key: 'report',
    isDue: () => !isSharing(),
    isOver: () => GlobalData.playerData.curMapId !== report.mapId,
  };
  TimeManager.doOnce(() => takeTurn('alarm', turn), NEWS);
});
