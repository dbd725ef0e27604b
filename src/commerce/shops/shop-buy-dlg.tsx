import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { ask } from '../../net/ask';
import { type Answers, MsgId } from '../../net/message-proto';
import type { Button } from '../../ui/kit/button';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { storeSaleOf } from './articles';
import { BuyDlg } from './buy-dlg';
import { type Article, ShopManager } from './shop-manager';

interface Errand {
  shopId: string;
  /** How many are missing where he comes from. */
  count?: number;
  /** It stays open for the next purchase. */
  notclosepanel?: boolean;
  /** Hears what the server has answered. */
  callBack?: (answer: Answers[222], code: number) => void;
}

/** An article of the store. Features that need one open it from where they are. */
export class ShopBuyDlg extends BuyDlg<string | Errand> {
  private errand: Errand = { shopId: '' };

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.article && this.change(storeSaleOf(this.article)), {
      on: [EventType.SHOP_BUY_SUC],
      attributes: [NET_ATT.net_lv, NET_ATT.net_guild_id],
    });
  }

  override refresh(params: string | Errand = ''): void {
    this.errand = typeof params === 'string' ? { shopId: params } : params;
    const { article, errand } = this;
    if (article) this.offer(storeSaleOf(article), Math.ceil((errand.count ?? 1) / article.itemCount));
  }

  private get article(): Article | undefined {
    return ShopManager.getInstance().dataMap.get(this.errand.shopId);
  }

  protected buy(button: Button, value: number): void {
    const { shopId: key, notclosepanel, callBack } = this.errand;
    if (notclosepanel && !callBack) {
      ask(button, MsgId.C2S_222, { key, value });
      return;
    }
    ask(button, MsgId.C2S_222, { key, value }, (answer) => {
      if (!notclosepanel) this.close();
      callBack?.(answer, 0);
      this.thank(value);
    });
  }
}
