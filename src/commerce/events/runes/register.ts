import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { featureDots } from '../../../ui/dialogs/features';
import { redDots } from '../../../ui/red-dots/red-dots';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../../ui/red-dots/red-point-manager';
import { FuWenFuliDlg } from './fu-wen-fuli-dlg';
import { FuwenGiftPackDlg } from './fuwen-gift-pack-dlg';

dialogs.add(DialogName.FuWenFuliDlg, () => new FuWenFuliDlg());
dialogs.add(DialogName.FuwenGiftPackDlg, () => new FuwenGiftPackDlg());

messages.add(MsgId.S2C_996, 'rune week', ({ it }) => {
  RedPointManager.fuWenFuliRed = it;
});
featureDots.add('so_juese', [RedPointId.fuwen_fulired]);
redDots.add('checkFuWenFuliRed', {
  ids: [RedPointId.fuwen_fulired],
  gate: 'so_fuwen',
  on: [MsgId.S2C_996],
  check: () => RedPointManager.fuWenFuliRed === 1,
});
