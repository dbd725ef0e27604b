import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { GongnengPreDlg } from './gongneng-pre-dlg';
import './icons';

dialogs.add(DialogName.GongnengPreDlg, () => new GongnengPreDlg());

inquiries.add('preview', { gate: 'so_gongnengpre', ask: () => NetClient.sendMsg(MsgId.C2S_1051) });

mainButtons.add('btn_gongnengpre', {
  order: 120,
  icon: 'preview',
  text: 'Preview',
  system: 'so_gongnengpre',
  dialog: DialogName.GongnengPreDlg,
  dots: [RedPointId.gongnengPre_red],
  isShown: () => GlobalData.playerData.isShowGongnengPre,
  asks: [EventType.GONGNENGPRE_CLOSE],
});
