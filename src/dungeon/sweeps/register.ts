/*
 * Connects the sweeps to dialogs, messages and red dots when it is imported. Incoming messages
 * write to the `Sweeps` singleton, and the red dot reads its flag from there.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { inquiries } from '../../net/inquiries';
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

// Replaces the whole list, so a dungeon that the server no longer sends disappears from it.
messages.add(MsgId.S2C_326, 'sweeps', ({ list }) => {
  Sweeps.getInstance().list = list;
});
messages.add(MsgId.S2C_338, 'sweeps', ({ it }) => {
  Sweeps.getInstance().canClearAll = it === 1;
});

// Requests the sweeps before the player opens the hall, for the red dot on the hall's button.
inquiries.add('sweeps', {
  gate: 'so_fuben',
  on: [MsgId.S2C_325, MsgId.S2C_337, MsgId.S2C_339, EventType.DAY_UPDATE],
  attributes: [NET_ATT.net_lv],
  // Asks only for the flag behind the red dot. The list of sweeps is requested separately, in
  // `Sweeps.requestSweeps`.
  ask: () => NetClient.sendMsg(MsgId.C2S_338),
});
redDots.add('checkFubenCleanup', {
  ids: [RedPointId.fuben_cleanup],
  gate: 'so_fuben',
  on: [MsgId.S2C_338],
  // Reads the flag that the handler of the same message, `S2C_338`, stores.
  check: () => Sweeps.getInstance().canClearAll,
});
