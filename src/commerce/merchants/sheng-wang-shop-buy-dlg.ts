/*
 * Lets the player buy a number of one reputation article, which is kept only as its id. The
 * article is looked up in the manager at each use, so the dialog shows the counts that the latest
 * server message or day change left there. Opening shows the sale, later count changes update its
 * terms, and a successful purchase closes the dialog.
 */
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { saleOf } from '../shops/articles';
import { BuyDlg } from '../shops/buy-dlg';
import { type ReputationArticle, ShengWangShopManager } from './sheng-wang-shop-manager';

/** Dialog in which the player chooses how many of a reputation shop's articles to buy. */
export class ShengWangShopBuyDlg extends BuyDlg<{ shopId: string; notclosepanel?: boolean }> {
  private shopId = '';

  override onLoad(): void {
    super.onLoad();
    const draw = () => this.article && this.updateTerms(saleOf(this.article));
    drawnBy(this, draw, { on: [EventType.SHENGWANGSHOP_BUY_SUC] });
  }

  override refresh({ shopId = '' }: { shopId?: string } = {}): void {
    this.shopId = shopId;
    if (this.article) this.showSale(saleOf(this.article));
  }

  private get article(): ReputationArticle | undefined {
    return ShengWangShopManager.getInstance().dataMap.get(this.shopId);
  }

  protected buy(button: Button, value: number): void {
    sendRequest(button, MsgId.C2S_224, { key: this.shopId, value }, () => {
      this.showBought(value);
      this.close();
    });
  }
}
