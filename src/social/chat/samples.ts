import { CHANNEL_TAG } from '../../core/constants/codes';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { PickerPage } from './picked';

const { PRIVATE } = CHANNEL_TAG;

samples.add(DialogName.ChatDlg, () => [undefined, { type: PRIVATE, data: { id: '1', name: 'Tamsin', serverId: '1' } }]);
samples.add(DialogName.ChatWupinDlg, () => [PickerPage.emoji, PickerPage.items]);
samples.add(DialogName.ChatTargetDlg, () => [null]);
