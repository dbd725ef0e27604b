import { ShortcutBtnType } from '../../../core/constants/const';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { BattlefrontMatchDlg } from './battlefront-match-dlg';

const NAME = DialogName.BattlefrontMatchDlg;
dialogs.add(NAME, () => new BattlefrontMatchDlg());

/** Until the gates open. */
let call: Body<'BattlefrontMatch'> | undefined;
let endsAt = 0;

const timeLeft = () => endsAt - SvrTimeUtils.svrCurTime;
const show = () => LayerManager.showDlgById(NAME, { ...call, closeTime: timeLeft() });

messages.add(MsgId.S2C_1150, NAME, (match) => {
  call = match;
  endsAt = SvrTimeUtils.svrCurTime + match.closeTime;
  show();
});
messages.add(MsgId.S2C_1151, NAME, ({ strs }) => {
  if (call) call.readyPlayers = strs;
});
messages.add(MsgId.S2C_1158, NAME, () => {
  call = undefined;
  LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Fuben, NAME);
});

// Whoever has closed it finds the way back over the main screen.
EventCenter.instance.on(EventType.CLOSE_DIALOG, (name) => {
  if (name !== NAME || !call || timeLeft() <= 0) return;
  LayerManager.instance?.addTipsByShortcutBtn(ShortcutBtnType.Fuben, show, NAME, 0, false, NAME);
});
