import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { timeUntilReset } from '../../core/time/periods';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY } from '../../core/time/time-display';
import type { Answers } from '../../net/message-proto';
import { GuildManager } from '../../social/guild/guild-manager';
import type { Limit } from '../../ui/offers/limits';
import { type ShopRow, shopTable } from './shop-table';
import type { Customer } from './terms';

/** Purchase limits of an article, as the design table gives them. */
type TableLimits = Pick<ShopRow, 'personLimitMaxCount' | 'lifeMaxCount' | 'serverLimitMaxCount'>;

/** Purchases of an article that the player has left. 0: none; -1: without limit. */
export interface PurchaseCounts extends TableLimits {
  personLimitCount: number;
  lifeCount: number;
  serverLimitCount: number;
  /** Only articles of the store have weekly limits. */
  WeekLimitCount?: number;
  WeekLimitMaxCount?: number;
}

export type Article = ShopRow & Required<PurchaseCounts>;

/** Purchases that a limit allows at the beginning; -1: there is no limit. */
export const initialPurchasesLeft = (limit: number): number => (limit > 0 ? limit : -1);
export const initialPurchasesLeftToday = (row: Readonly<TableLimits>): number =>
  initialPurchasesLeft(GameUtils.getPersonLimitCount(row.personLimitMaxCount));

/** Manages the articles of the store and their purchase limits. */
export class ShopManager extends Singleton {
  /** Current round of the friendship shop. Each round sells other articles. */
  static youqingLun = 0;
  readonly allDatas: readonly Article[] = shopTable.all().map((row) => ({
    ...row,
    personLimitCount: initialPurchasesLeftToday(row),
    lifeCount: initialPurchasesLeft(row.lifeMaxCount),
    serverLimitCount: initialPurchasesLeft(row.serverLimitMaxCount),
    WeekLimitCount: initialPurchasesLeft(row.WeekLimitMaxCount),
  }));
  readonly dataMap: ReadonlyMap<string, Article> = new Map(this.allDatas.map((article) => [article.shopId, article]));
  /** Ids of new articles that the player has seen. */
  readonly seenArticles = new Set<string>();

  override _init(): void {
    this.on.addEvent(EventType.DAY_UPDATE, () => this.resetCounts());
  }

  setShopData(shopId: string, day: number, life: number, server: number, week: number, notify: boolean): void {
    const article = this.dataMap.get(shopId);
    if (!article) return;
    Object.assign(article, {
      personLimitCount: day,
      lifeCount: life,
      serverLimitCount: server,
      WeekLimitCount: week,
    });
    if (notify) EventCenter.instance.emit(EventType.SHOP_BUY_SUC);
  }

  handleCounts({ list, youqingLun }: Answers[221]): void {
    ShopManager.youqingLun = youqingLun;
    for (const { shopId, daily, life, server, week } of list)
      this.setShopData(shopId, daily, life, server, week, false);
    EventCenter.instance.emit(EventType.SHOP_BUY_SUC);
  }

  /** Resets the daily purchase counts, and on the first day of a week the weekly ones. */
  resetCounts(): void {
    const isNewWeek = timeUntilReset('week') > 6 * DAY;
    for (const article of this.allDatas) {
      article.personLimitCount = initialPurchasesLeftToday(article);
      if (isNewWeek) article.WeekLimitCount = initialPurchasesLeft(article.WeekLimitMaxCount);
    }
    EventCenter.instance.emit(EventType.SHOP_BUY_SUC);
  }

  get customer(): Customer {
    const { playerData } = GlobalData;
    return {
      lv: playerData.getNetNumber(NET_ATT.net_lv),
      guildLv: playerData.hasGuild ? (GuildManager.getGuildInfoByKey('lv') ?? 0) : 0,
      day: SvrTimeUtils.getOpenServerDay(),
    };
  }
}

export const limitsOf = (article: Readonly<PurchaseCounts>): readonly Limit[] => [
  { label: 'Daily', left: article.personLimitCount, of: initialPurchasesLeftToday(article) },
  { label: 'Lifetime', left: article.lifeCount, of: article.lifeMaxCount },
  { label: 'Server', left: article.serverLimitCount, of: article.serverLimitMaxCount },
  { label: 'Weekly', left: article.WeekLimitCount ?? -1, of: article.WeekLimitMaxCount ?? 0 },
];
