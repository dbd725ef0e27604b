import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { ownTexts } from '../../net/refusals';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { FubenLoadingDlg } from './fuben-loading-dlg';
import { FubenReadyDlg } from './fuben-ready-dlg';
import { FubenReplayDlg } from './fuben-replay-dlg';
import { nextRun } from './next-run';

dialogs.add(DialogName.FubenReplayDlg, () => new FubenReplayDlg());
dialogs.add(DialogName.FubenReadyDlg, () => new FubenReadyDlg());
dialogs.add(DialogName.FubenLoadingDlg, () => new FubenLoadingDlg());

messages.add(MsgId.S2C_346, 'NextRun', (room) => nextRun.hearParty(room));
messages.add(MsgId.S2C_347, 'NextRun', (room) => nextRun.hearVote(room));
messages.add(MsgId.S2C_349, 'NextRun', (result) => nextRun.hearResult(result));
messages.add(MsgId.S2C_350, 'NextRun', () => nextRun.offer());
// Whoever arrives asks, and mostly it is too early.
EventCenter.instance.on(EventType.MAP_ENTER, () => nextRun.look());
ownTexts.add(MsgId.S2C_350);

for (const end of [EventType.MAP_WILL_CHANGE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
  EventCenter.instance.on(end, () => nextRun.forget());

mainButtons.add('nextChallengeBtn', {
  order: 6,
  icon: 'refresh',
  text: 'Again',
  onTap: () => NetClient.sendMsg(MsgId.C2S_346),
  isShown: () => nextRun.canAsk,
  asks: [MsgId.S2C_321, MsgId.S2C_798, MsgId.S2C_349, MsgId.S2C_350],
  inDungeons: true,
});
