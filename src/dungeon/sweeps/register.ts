import { startup } from '../../core/start/main-manager';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { FubenQingJiaoAllDlg } from './fuben-qing-jiao-all-dlg';
import { FubenQingJiaoDlg } from './fuben-qing-jiao-dlg';
import { Sweeps } from './sweeps';

dialogs.add(DialogName.FubenQingJiaoDlg, () => new FubenQingJiaoDlg());
dialogs.add(DialogName.FubenQingJiaoAllDlg, () => new FubenQingJiaoAllDlg());

messages.add(MsgId.S2C_326, 'sweeps', ({ list }) => {
  Sweeps.getInstance().list = list;
});
messages.add(MsgId.S2C_338, 'sweeps', ({ it }) => {
  Sweeps.getInstance().canClearAll = it === 1;
});

// The red dot is there before anybody opens the hall.
startup.add('sweeps', { on: 'MAINUI_INIT_FINISH', step: 11, start: () => NetClient.sendMsg(MsgId.C2S_338) });
redDots.add('checkFubenCleanup', {
  ids: [RedPointId.fuben_cleanup],
  gate: 'so_fuben',
  on: [MsgId.S2C_338],
  check: () => Sweeps.getInstance().canClearAll,
});
