import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { ConfigManager } from '../../core/tables/config-manager';
import { ask } from '../../net/ask';
import type { RequestBody } from '../../net/message-proto';
import { MsgId } from '../../net/message-proto';
import type { Button } from '../../ui/kit/button';
import type { Limit } from '../../ui/offers/limits';
import { BuyDlg } from '../shops/buy-dlg';
import { currencyOf } from './feast';
import { newYear } from './feasts/new-year';
import { valentine } from './feasts/valentine';
import { thingOf } from './offer-list';
import type { OfferRow, Pair } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    NEW_YEAR_REFRESH: [];
    QRJ_REFRESH: [];
    FUWENDUIHUAN_REFRESH: [];
  }
}

/** What a counter sells: for a currency that it has for everything, or for one that the article names. */
interface Article extends Pick<OfferRow, 'awards' | 'buyNum'> {
  currPrice: number | Pair;
}
/** The article's row, and how often he has had it; of runes how many are left, and what they are paid with. */
interface Bought {
  strValue: string;
  intValue: number;
  buyId?: string;
}
export interface CountedArticle {
  type: keyof typeof counters;
  cfg: Article;
  limit: Bought;
  ydAllcount: number;
  /** How many he can still have today, of all that is there. */
  today?: Limit;
}

interface Counter {
  moneyOf: (cfg: Article, limit: Bought) => string;
  buy: (button: Button, row: string, count: number, done: () => void) => void;
  /** Who shows the counter has to ask again. */
  refresh?: 'NEW_YEAR_REFRESH' | 'QRJ_REFRESH' | 'FUWENDUIHUAN_REFRESH';
}

/** Numbers by which requests tell an exchange, and a purchase of bait. */
const [EXCHANGE, BAIT] = [4, 1];
const request = (intValue: number, strValue: string, intValue2: number): RequestBody<673> => {
  return { intValue, strValue, intValue2 };
};

const counters = {
  newyear: {
    moneyOf: () => currencyOf(newYear, ConfigManager.getYuanDanBannerVal),
    buy: (button, row, count, done) => ask(button, MsgId.C2S_673, request(EXCHANGE, row, count), done),
    refresh: 'NEW_YEAR_REFRESH',
  },
  speical: {
    moneyOf: () => currencyOf(valentine, ConfigManager.getQingRenBannerVal),
    buy: (button, row, count, done) => ask(button, MsgId.C2S_676, request(EXCHANGE, row, count), done),
    refresh: 'QRJ_REFRESH',
  },
  fish: {
    moneyOf: ({ currPrice }) => (typeof currPrice === 'number' ? '' : `${currPrice[0]}`),
    buy: (button, row, count, done) => ask(button, MsgId.C2S_666, request(BAIT, row, count), done),
  },
  fuwenfuli: {
    moneyOf: (_, { buyId = '' }) => buyId,
    buy: (button, key, value, done) => ask(button, MsgId.C2S_995, { key, value }, done),
    refresh: 'FUWENDUIHUAN_REFRESH',
  },
} satisfies Readonly<Record<string, Counter>>;

/** How many of an article: roses, bait and runes are sold by it, too. */
export class NewYearBuyCount extends BuyDlg<CountedArticle> {
  private counter?: Counter;
  private row = '';

  override refresh(article?: CountedArticle): void {
    if (!article) return;
    const { type, cfg, limit, today } = article;
    const { awards, buyNum, currPrice } = cfg;
    this.counter = counters[type];
    this.row = limit.strValue;
    const left = type === 'fuwenfuli' ? limit.intValue : buyNum < 0 ? -1 : Math.max(0, buyNum - limit.intValue);
    this.offer({
      ...thingOf(awards),
      money: this.counter.moneyOf(cfg, limit),
      price: Number(typeof currPrice === 'number' ? currPrice : currPrice[1]),
      limits: [...(today ? [today] : []), { label: 'Quota', left, of: type === 'fuwenfuli' ? 0 : buyNum }],
    });
  }

  protected buy(button: Button, count: number): void {
    const { counter } = this;
    counter?.buy(button, this.row, count, () => {
      this.thank(count);
      if (counter.refresh) EventCenter.instance.emit(EventType[counter.refresh]);
      this.close();
    });
  }
}
