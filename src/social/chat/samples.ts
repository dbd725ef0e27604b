/*
 * Supplies example arguments with which the chat dialogs can be opened without a running
 * conversation.
 */
import { CHANNEL_TAG, VOCATION } from '../../core/constants/codes';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { sampleLook } from '../../ui/model/sample-look';
import { PickerPage } from './picked';

const { PRIVATE } = CHANNEL_TAG;

samples.add(DialogName.ChatDlg, () => {
  const { touxiangId } = sampleLook(2, VOCATION.MAGE);
  // Two samples: the dialog opened without arguments, and opened on a whisper to a chosen player.
  return [undefined, { type: PRIVATE, data: { id: '1', name: 'Tamsin', serverId: '1', touxiangId } }];
});
samples.add(DialogName.ChatWupinDlg, () => [PickerPage.emoji, PickerPage.items]);
// One sample whose argument is null, not an empty list of samples.
samples.add(DialogName.ChatTargetDlg, () => [null]);
