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

/** Seconds before the report is queued, in which the server sends the loot of the last boss. */
const REPORT_DELAY_SECONDS = 0.5;

/** Time at which all loot was given away. The message that says who has got what may arrive some milliseconds later. */
let lootEndedAt = 0;
const MAX_MESSAGE_GAP_MS = 300;
messages.add(MsgId.S2C_212, 'Report', () => {
  lootEndedAt = SvrTimeUtils.clientTime;
});

/** Whether the player still chooses loot or looks at who has got what. The report is shown after that. */
const isSharing = (): boolean =>
  (!!currentLoot.loot && !currentLoot.isFolded) ||
  SvrTimeUtils.clientTime - lootEndedAt < MAX_MESSAGE_GAP_MS ||
  !!LayerManager.instance?.isOpened(DialogName.FubenReward7Dlg);

messages.add(MsgId.S2C_800, 'Report', (report) => {
  const turn: Turn = {
    ...dialogTurn(DialogName.FubenMJPassInfoDlg, () => report),
    key: 'report',
    isDue: () => !isSharing(),
    isOver: () => GlobalData.playerData.curMapId !== report.mapId,
  };
  TimeManager.doOnce(() => takeTurn('alarm', turn), REPORT_DELAY_SECONDS);
});
