import { GlobalData } from '../../core/record/global-data';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { BZuanExchangeDlg } from './b-zuan-exchange-dlg';
import { DRewardDlg } from './d-reward-dlg';
import { DianJinDlg } from './dian-jin-dlg';
import { ExchangeGiftCodeDlg } from './exchange-gift-code-dlg';

dialogs.add(DialogName.DianJinDlg, () => new DianJinDlg());
dialogs.add(DialogName.DRewardDlg, () => new DRewardDlg());
dialogs.add(DialogName.BZuanExchangeDlg, () => new BZuanExchangeDlg());
dialogs.add(DialogName.ExchangeGiftCodeDlg, () => new ExchangeGiftCodeDlg());

messages.add(MsgId.S2C_472, 'alchemy', ({ free, ad, count }) =>
  Object.assign(GlobalData.playerData, { djFreeCount: free, djAdCoun: ad, djCount: count }),
);

redDots.add('checkDianJin', {
  ids: [RedPointId.dianjinFree, RedPointId.dianjinAd],
  on: [MsgId.S2C_4, MsgId.S2C_472, MsgId.S2C_494],
  check: () => [GlobalData.playerData.djFreeCount > 0, GlobalData.playerData.djAdCoun > 0],
});
