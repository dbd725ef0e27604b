import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { TimeDisplay } from '../../core/time/time-display';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { ChuanJiaBaoGiftDlg } from './chuan-jia-bao-gift-dlg';
import { ChuanJiaBaoGiftManager } from './chuan-jia-bao-gift-manager';
import { ChuanJiaBaoLiBaoDlg } from './chuan-jia-bao-li-bao-dlg';
import './icons';

const MANAGER_NAME = 'ChuanJiaBaoGiftManager';
const giftManager = () => ChuanJiaBaoGiftManager.getInstance();

startup.add(MANAGER_NAME, { on: 'INIT_MANAGER', step: 21, start: giftManager });
dialogs.add(DialogName.ChuanJiaBaoGiftDlg, () => new ChuanJiaBaoGiftDlg());
dialogs.add(DialogName.ChuanJiaBaoLiBaoDlg, () => new ChuanJiaBaoLiBaoDlg());
messages.add(MsgId.S2C_601, MANAGER_NAME, ({ list }) => giftManager().handleOffers(list));
messages.add(MsgId.S2C_602, MANAGER_NAME, ({ list }) => giftManager().handleNewOffers(list));

mainButtons.add('chuanjiabaoBtn', {
  order: 810,
  place: 'town',
  icon: 'heirloomOffer',
  text: 'Heirloom',
  system: 'so_chuanjiabaolibao',
  dialog: DialogName.ChuanJiaBaoGiftDlg,
  isShown: () => !!giftManager().currentGift,
  asks: [MsgId.S2C_601, MsgId.S2C_602, EventType.CHUANJIABAO_UPDATE],
  countdown: { endsAt: () => giftManager().endTime, display: TimeDisplay.DISPLAY_SPECIAL_1, zero: '00:00:00' },
});
