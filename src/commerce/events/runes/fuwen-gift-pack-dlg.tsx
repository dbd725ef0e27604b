import { EventType } from '../../../core/events/event-type';
import { ConfigManager } from '../../../core/tables/config-manager';
import { giftTable, PackList } from '../../../core/tables/packs';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../../ui/kit/frame';
import { purchaseLimitText } from '../../../ui/offers/limits';
import { PackRows } from '../../../ui/offers/pack-rows';
import { showBoughtPacks } from '../../purchase/on-bought';
import { RechargeManager } from '../../purchase/recharge-manager';
import { FeastHead } from '../feast-head';
import { countsOf } from '../offer-list';

const packIds = ['201301', '201302', '201303', '201304'];

/** Dialog with packs of rune stones, and of tickets for summoning runes. */
export class FuwenGiftPackDlg extends BaseDialog {
  private readonly fuWenList = make(PackRows, {
    name: 'fuWenList',
    onTake: ({ id }, button) => RechargeManager.sendRechargeById(id, null, button),
  });

  view = () => (
    <DialogFrame title="Rune Packs" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14, padding: 22 }}>
      {make(FeastHead, { scene: 'runes_head' })}
      {this.fuWenList}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    showBoughtPacks(this, packIds);
    for (const event of [EventType.RECHARGE_SUCCESS, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.refresh());
  }

  override refresh(): void {
    NetClient.sendMsgCallBack(MsgId.C2S_493, { it: PackList.RUNES }, (answer, code) => {
      if (code === 0 && answer && this.isValid) this.showPacks(countsOf(answer.list));
    });
  }

  /** Shows the packs. Those that are sold out come last. */
  private showPacks(counts: ReadonlyMap<string, number>): void {
    const rows = packIds.flatMap((id) => {
      const row = giftTable.get(id);
      return row ? [{ ...row, bought: counts.get(id) ?? 0 }] : [];
    });
    const order = [...rows].sort((a, b) => Number(a.bought >= a.limit) - Number(b.bought >= b.limit));
    this.fuWenList.packs = order.map(({ id, name, itemId: items, price, limit, bought }) => ({
      id: `${id}`,
      name,
      items,
      bought,
      limit,
      quota: purchaseLimitText(bought, limit),
      price: ConfigManager.replaceHaiWaiPrice(price),
    }));
  }
}
