import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import type { RequestBody } from '../../net/message-proto';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import type { Button } from '../../ui/kit/button';
import type { Limit } from '../../ui/offers/limits';
import { BuyDlg } from '../shops/buy-dlg';
import { currencyOf } from './feast';
import { newYear } from './feasts/new-year';
import { valentine } from './feasts/valentine';
import { firstItemOf } from './offer-list';
import type { OfferRow, Pair } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    NEW_YEAR_REFRESH: [];
    QRJ_REFRESH: [];
    FUWENDUIHUAN_REFRESH: [];
  }
}

/** Article of a shop. The price is an amount of the shop's currency, or names a currency of its own. */
interface Article extends Pick<OfferRow, 'awards' | 'buyNum'> {
  currPrice: number | Pair;
}
/** Id of the article's row, and how many the player has bought. For runes: how many are left, and the currency. */
interface PurchaseRecord {
  strValue: string;
  intValue: number;
  buyId?: string;
}
export interface CountedArticle {
  type: keyof typeof shopRules;
  cfg: Article;
  limit: PurchaseRecord;
  ydAllcount: number;
  /** Daily limit for all articles of the shop together. */
  today?: Limit;
}

interface ShopRules {
  moneyOf: (cfg: Article, limit: PurchaseRecord) => string;
  buy: (button: Button, row: string, count: number, done: () => void) => void;
  /** Sent after a purchase, so that the shop requests its articles again. */
  refresh?: 'NEW_YEAR_REFRESH' | 'QRJ_REFRESH' | 'FUWENDUIHUAN_REFRESH';
}

/** Values of `intValue` in requests: an exchange, and a purchase of bait. */
const [EXCHANGE, BAIT] = [4, 1];
const purchaseRequest = (intValue: number, strValue: string, intValue2: number): RequestBody<673> => {
  return { intValue, strValue, intValue2 };
};

const shopRules = {
  newyear: {
    moneyOf: () => currencyOf(newYear, ConfigManager.getYuanDanBannerVal),
    buy: (button, row, count, done) => sendRequest(button, MsgId.C2S_673, purchaseRequest(EXCHANGE, row, count), done),
    refresh: 'NEW_YEAR_REFRESH',
  },
  speical: {
    moneyOf: () => currencyOf(valentine, ConfigManager.getQingRenBannerVal),
    buy: (button, row, count, done) => sendRequest(button, MsgId.C2S_676, purchaseRequest(EXCHANGE, row, count), done),
    refresh: 'QRJ_REFRESH',
  },
  fish: {
    moneyOf: ({ currPrice }) => (typeof currPrice === 'number' ? '' : `${currPrice[0]}`),
    buy: (button, row, count, done) => sendRequest(button, MsgId.C2S_666, purchaseRequest(BAIT, row, count), done),
  },
  fuwenfuli: {
    moneyOf: (_, { buyId = '' }) => buyId,
    buy: (button, key, value, done) => sendRequest(button, MsgId.C2S_995, { key, value }, done),
    refresh: 'FUWENDUIHUAN_REFRESH',
  },
} satisfies Readonly<Record<string, ShopRules>>;

/**
 * Dialog in which the player chooses how many of an article to buy. Used for New Year articles, roses, bait and runes.
 */
export class NewYearBuyCount extends BuyDlg<CountedArticle> {
  private counter?: ShopRules;
  private row = '';

  override refresh(article?: CountedArticle): void {
    if (!article) return;
    const { type, cfg, limit, today } = article;
    const { awards, buyNum, currPrice } = cfg;
    this.counter = shopRules[type];
    this.row = limit.strValue;
    const left = type === 'fuwenfuli' ? limit.intValue : buyNum < 0 ? -1 : Math.max(0, buyNum - limit.intValue);
    this.showSale({
      ...firstItemOf(awards),
      money: this.counter.moneyOf(cfg, limit),
      price: Number(typeof currPrice === 'number' ? currPrice : currPrice[1]),
      limits: [...(today ? [today] : []), { label: 'Quota', left, of: type === 'fuwenfuli' ? 0 : buyNum }],
    });
  }

  protected buy(button: Button, count: number): void {
    const { counter } = this;
    counter?.buy(button, this.row, count, () => {
      this.showBought(count);
      if (counter.refresh) EventCenter.instance.emit(EventType[counter.refresh]);
      this.close();
    });
  }
}
