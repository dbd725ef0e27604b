/*
 * Registers sample contents for the matchmaking dialog and the ready check, each as a function
 * that returns the dialog's arguments.
 */
import { MsgId } from '../../net/message-proto';
import { pretendAnswer, pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { sampleRoom } from '../room-dialogs/sample-room';
import { fubenTable } from '../tables';
import { FubenManager } from './fuben-manager';

samples.add(DialogName.FubenMatchDlg, () => [fubenTable.get('f2001')]);
// The ready check gets no row: its room comes from `FubenManager` and its time from the pretended
// answer.
samples.add(DialogName.FubenEnterDlg, () => {
  pretendState(FubenManager.getInstance().rooms, { currentRoom: sampleRoom({ ready: ['Maud', 'Isolde'] }) });
  pretendAnswer(MsgId.C2S_317, { it: 14_000 });
  return [undefined];
});
