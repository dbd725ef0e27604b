import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { type Answers, MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { storeSaleOf } from './articles';
import { BuyDlg } from './buy-dlg';
import { type Article, ShopManager } from './shop-manager';

interface ShopBuyParams {
  shopId: string;
  /** Number of items that the player is missing. */
  count?: number;
  /** Whether the dialog stays open after a purchase. */
  notclosepanel?: boolean;
  /** Called after a successful purchase. `code` is always 0. */
  callBack?: (answer: Answers[222], code: number) => void;
}

/** Dialog to buy an article of the store. Features open it when the player is missing an item. */
export class ShopBuyDlg extends BuyDlg<string | ShopBuyParams> {
  private errand: ShopBuyParams = { shopId: '' };

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.article && this.updateTerms(storeSaleOf(this.article)), {
      on: [EventType.SHOP_BUY_SUC],
      attributes: [NET_ATT.net_lv, NET_ATT.net_guild_id],
    });
  }

  override refresh(params: string | ShopBuyParams = ''): void {
    this.errand = typeof params === 'string' ? { shopId: params } : params;
    const { article, errand } = this;
    if (article) this.showSale(storeSaleOf(article), Math.ceil((errand.count ?? 1) / article.itemCount));
  }

  private get article(): Article | undefined {
    return ShopManager.getInstance().dataMap.get(this.errand.shopId);
  }

  protected buy(button: Button, value: number): void {
    const { shopId: key, notclosepanel, callBack } = this.errand;
    if (notclosepanel && !callBack) {
      sendRequest(button, MsgId.C2S_222, { key, value });
      return;
    }
    sendRequest(button, MsgId.C2S_222, { key, value }, (answer) => {
      if (!notclosepanel) this.close();
      callBack?.(answer, 0);
      this.showBought(value);
    });
  }
}
