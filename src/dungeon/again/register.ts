/*
 * Ties the dialogs, the server's messages and a button of the main screen to the shared `nextRun`
 * object, as a side effect of loading the module. Messages and map events call into that object,
 * and the button reads it to decide whether it is shown.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { messagesWithOwnTexts } from '../../net/refusals';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { FubenLoadingDlg } from './fuben-loading-dlg';
import { FubenReadyDlg } from './fuben-ready-dlg';
import { FubenReplayDlg } from './fuben-replay-dlg';
import { nextRun } from './next-run';

// Each entry is a factory, so no dialog is built until one is asked for.
dialogs.add(DialogName.FubenReplayDlg, () => new FubenReplayDlg());
dialogs.add(DialogName.FubenReadyDlg, () => new FubenReadyDlg());
dialogs.add(DialogName.FubenLoadingDlg, () => new FubenLoadingDlg());

messages.add(MsgId.S2C_346, 'NextRun', (room) => nextRun.handleTeam(room));
messages.add(MsgId.S2C_347, 'NextRun', (room) => nextRun.handleVote(room));
messages.add(MsgId.S2C_349, 'NextRun', (result) => nextRun.handleResult(result));
messages.add(MsgId.S2C_350, 'NextRun', () => nextRun.handleRunFinished());
// The server refuses as long as the run isn't finished. Players see no message about that.
EventCenter.instance.on(EventType.MAP_ENTER, () => nextRun.requestStatus());
messagesWithOwnTexts.add(MsgId.S2C_350);

// Runs at the end of a map and after a reconnect. On the next map, the handler of `MAP_ENTER` asks
// for the status anew.
for (const end of [EventType.MAP_WILL_CHANGE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
  EventCenter.instance.on(end, () => nextRun.reset());

mainButtons.add('nextChallengeBtn', {
  order: 6,
  icon: 'refresh',
  text: 'Again',
  // The tap only sends the request and changes nothing in `nextRun` itself.
  onTap: () => NetClient.sendMsg(MsgId.C2S_346),
  isShown: () => nextRun.canAskTeam,
  asks: [MsgId.S2C_321, MsgId.S2C_798, MsgId.S2C_349, MsgId.S2C_350],
  inDungeons: true,
});
