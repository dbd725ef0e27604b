import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { restOf } from '../../core/time/periods';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { DAY } from '../../core/time/time-display';
import type { Answers } from '../../net/message-proto';
import { GuildManager } from '../../social/guild/guild-manager';
import type { Limit } from '../../ui/offers/limits';
import { type ShopRow, shopTable } from './shop-table';
import type { Customer } from './terms';

type Limits = Pick<ShopRow, 'personLimitMaxCount' | 'lifeMaxCount' | 'serverLimitMaxCount'>;

/** How often an article can still be bought. 0: not any more. −1: as often as he likes. */
export interface Counts extends Limits {
  personLimitCount: number;
  lifeCount: number;
  serverLimitCount: number;
  /** Only the store counts by weeks. */
  WeekLimitCount?: number;
  WeekLimitMaxCount?: number;
}

export type Article = ShopRow & Required<Counts>;

/** Purchases that a limit allows at first; −1: there is no limit. */
export const full = (limit: number): number => (limit > 0 ? limit : -1);
export const daily = (row: Readonly<Limits>): number => full(GameUtils.getPersonLimitCount(row.personLimitMaxCount));

export class ShopManager extends Singleton {
  /** The round of the friends' shop that is on now. */
  static youqingLun = 0;
  readonly allDatas: readonly Article[] = shopTable.all().map((row) => ({
    ...row,
    personLimitCount: daily(row),
    lifeCount: full(row.lifeMaxCount),
    serverLimitCount: full(row.serverLimitMaxCount),
    WeekLimitCount: full(row.WeekLimitMaxCount),
  }));
  readonly dataMap: ReadonlyMap<string, Article> = new Map(this.allDatas.map((article) => [article.shopId, article]));
  /** Those that he has seen since they are sold. */
  readonly known = new Set<string>();

  override _init(): void {
    this.on.addEvent(EventType.DAY_UPDATE, () => this.beginDay());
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

  hearAll({ list, youqingLun }: Answers[221]): void {
    ShopManager.youqingLun = youqingLun;
    for (const { shopId, daily, life, server, week } of list)
      this.setShopData(shopId, daily, life, server, week, false);
    EventCenter.instance.emit(EventType.SHOP_BUY_SUC);
  }

  /** What counts by days or weeks counts anew. */
  beginDay(): void {
    const isNewWeek = restOf('week') > 6 * DAY;
    for (const article of this.allDatas) {
      article.personLimitCount = daily(article);
      if (isNewWeek) article.WeekLimitCount = full(article.WeekLimitMaxCount);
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

export const limitsOf = (article: Readonly<Counts>): readonly Limit[] => [
  { label: 'Daily', left: article.personLimitCount, of: daily(article) },
  { label: 'Lifetime', left: article.lifeCount, of: article.lifeMaxCount },
  { label: 'Server', left: article.serverLimitCount, of: article.serverLimitMaxCount },
  { label: 'Weekly', left: article.WeekLimitCount ?? -1, of: article.WeekLimitMaxCount ?? 0 },
];
