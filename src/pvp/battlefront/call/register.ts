/*
 * Connects the server's messages about a call, and the opening and closing of dialogs, to
 * `currentCall`. That object keeps the match and its deadline while the dialog is closed, so the
 * dialog can be restored from the reminder button.
 */
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { BattlefrontMatchDlg } from './battlefront-match-dlg';
import { currentCall } from './current-call';

const DIALOG_NAME = DialogName.BattlefrontMatchDlg;
dialogs.add(DIALOG_NAME, () => new BattlefrontMatchDlg());

/** Reasons why the player was removed from the queue. The dialog stays until he has read it. */
const removalReasons: { readonly [code: number]: string } = {
  1: 'The battle has begun without you: you didn\'t tap "Ready" in time.',
  2: 'Zeriva Valley has closed. No opponents were found.',
  4: 'You were away for too long. This battle counts as a defeat.',
};
const LEFT_QUEUE_CODE = 3;

// Passed without a receiver, which works because `startCall` refers to `currentCall` and not to
// `this`.
messages.add(MsgId.S2C_1150, DIALOG_NAME, currentCall.startCall);
// Stores the ids for a dialog that is reopened later; an open one updates itself from the same
// message.
messages.add(MsgId.S2C_1151, DIALOG_NAME, ({ strs }) => {
  currentCall.ready = strs;
});
messages.add(MsgId.S2C_1154, DIALOG_NAME, currentCall.endCall);
// Ends the call whatever the code is. A code without a text here, other than 3, passes silently.
messages.add(MsgId.S2C_1158, DIALOG_NAME, ({ it }) => {
  currentCall.endCall();
  const reason = removalReasons[it];
  if (reason) PopManager.showPop(reason, null, null, { btnNum: 1 });
  if (it === LEFT_QUEUE_CODE) MsgManager.showText('You left the queue for Zeriva Valley');
});

// Adds no button once the call has ended or its time is up, as `showReminder` checks `isRunning`.
EventCenter.instance.on(EventType.CLOSE_DIALOG, (name) => {
  if (name === DIALOG_NAME) currentCall.showReminder();
});

const { ArenaResultDlg, ArenaThreeResultDlg, GuildBattleResultDlg } = DialogName;
const resultDialogs: readonly string[] = [ArenaResultDlg, ArenaThreeResultDlg, GuildBattleResultDlg];

// Keeps the call's dialog on top of results of other fights, which can be read later.
EventCenter.instance.on(EventType.OPEN_DIALOG, (name) => {
  // The call's own dialog isn't among `resultDialogs`, so showing it again can't set off this
  // handler in a loop.
  if (resultDialogs.includes(name) && LayerManager.instance?.isOpened(DIALOG_NAME))
    LayerManager.showDlgById(DIALOG_NAME);
});
