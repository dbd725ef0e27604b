import { EventType } from '../../core/events/event-type';
import { ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import type { Button } from '../../ui/kit/button';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { BuyDlg, type Sale } from '../shops/buy-dlg';
import { type ReputationArticle, reputationLimitsOf, ShengWangShopManager } from './sheng-wang-shop-manager';

export const reputationSaleOf = (article: Readonly<ReputationArticle>): Sale => ({
  itemId: article.itemId,
  itemCount: article.itemCount,
  money: article.moneyType,
  price: article.currPrice,
  limits: reputationLimitsOf(article),
  atOnce: article.maxBuyCount,
});

/** How many, for a good name. */
export class ShengWangShopBuyDlg extends BuyDlg<{ shopId: string; notclosepanel?: boolean }> {
  private shopId = '';

  override onLoad(): void {
    super.onLoad();
    const draw = () => this.article && this.change(reputationSaleOf(this.article));
    drawnBy(this, draw, { on: [EventType.SHENGWANGSHOP_BUY_SUC] });
  }

  override refresh({ shopId = '' }: { shopId?: string } = {}): void {
    this.shopId = shopId;
    if (this.article) this.offer(reputationSaleOf(this.article));
  }

  private get article(): ReputationArticle | undefined {
    return ShengWangShopManager.getInstance().dataMap.get(this.shopId);
  }

  protected buy(button: Button, value: number): void {
    ask(button, MsgId.C2S_224, { key: this.shopId, value }, () => {
      this.thank(value);
      this.close();
    });
  }
}
