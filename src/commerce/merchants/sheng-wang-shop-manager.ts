/*
 * Keeps how many purchases are left of each reputation article and takes in changes of the
 * player's reputation levels. The counts start from the limits in the table, server messages
 * overwrite them, and a new day restores the daily ones. Changes are stored before their event is
 * emitted, since listeners read the data back from here. The levels themselves live in the
 * player's data, not in this class.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { Singleton } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Answers } from '../../net/message-proto';
import { initialPurchasesLeft, initialPurchasesLeftToday, type PurchaseCounts } from '../shops/shop-manager';
import type { ReputationCustomer } from './reputation';
import { type ReputationArticleRow, reputationArticleTable } from './reputation-tables';

export type ReputationArticle = ReputationArticleRow & PurchaseCounts;

/** Purchase counts that begin anew each day. */
const dailyCounts = (row: Readonly<ReputationArticleRow>) => ({
  personLimitCount: initialPurchasesLeftToday(row),
  serverLimitCount: initialPurchasesLeft(row.serverLimitMaxCount),
});

/** Articles of all reputation shops, and the player's reputation. */
export class ShengWangShopManager extends Singleton {
  /**
   * Copies the rows, so that changing counts doesn't write into the table's own rows.
   */
  readonly allDatas: readonly ReputationArticle[] = reputationArticleTable.all().map((row) => ({
    ...row,
    ...dailyCounts(row),
    lifeCount: initialPurchasesLeft(row.lifeMaxCount),
  }));
  /**
   * Holds the same objects as `allDatas`, so a count that is set through one shows in the other.
   */
  readonly dataMap: ReadonlyMap<string, ReputationArticle> = new Map(this.allDatas.map((one) => [one.shopId, one]));

  /** Level of a reputation, which is given by the number of its attribute. */
  static getShengWangLvByType(type: number): number {
    // A reputation without an entry has level 0, so an article that needs level 1 is refused.
    return GlobalData.playerData.shengWangLv.find(({ it1 }) => it1 === type)?.it2 ?? 0;
  }

  /** Points that the player has of a reputation. */
  static getShengWangValueByType(type: number): number {
    return GlobalData.playerData.getNetNumber(type);
  }

  override _init(): void {
    this.on.addEvent(EventType.DAY_UPDATE, () => {
      // `lifeCount` is left alone, because a limit for life doesn't begin anew with the day.
      for (const article of this.allDatas) Object.assign(article, dailyCounts(article));
      EventCenter.instance.emit(EventType.SHENGWANGSHOP_BUY_SUC);
    });
  }

  handleAllCounts({ list }: Answers[223]): void {
    for (const { shopId, daily, life, server } of list) this.setCounts(shopId, daily, life, server);
    // Emitted once after the whole list, so that listeners don't redraw for each article.
    EventCenter.instance.emit(EventType.SHENGWANGSHOP_BUY_SUC);
  }

  handleCounts({ strValue, intValue, intValue2, intValue3 }: Answers[224]): void {
    // The three numbers are, in order, the purchases left for the day, for life and on the server.
    this.setCounts(strValue, intValue, intValue2, intValue3);
    EventCenter.instance.emit(EventType.SHENGWANGSHOP_BUY_SUC);
  }

  private setCounts(shopId: string, personLimitCount: number, lifeCount: number, serverLimitCount: number): void {
    const article = this.dataMap.get(shopId);
    // Changes the object in place, as replacing it would part `allDatas` from `dataMap`. Ids that
    // the table doesn't have are ignored.
    if (article) Object.assign(article, { personLimitCount, lifeCount, serverLimitCount });
  }

  handleLevel(level: Answers[225]): void {
    const { playerData } = GlobalData;
    // The old entry of the same reputation is removed first; otherwise `find` would keep returning
    // the old level.
    playerData.shengWangLv = [...playerData.shengWangLv.filter(({ it1 }) => it1 !== level.it1), level];
    EventCenter.instance.emit(EventType.SHENGWANG_LV_CHANGE, level);
  }

  static customerOf(type: number): ReputationCustomer {
    return {
      lv: GlobalData.playerData.getNetNumber(NET_ATT.net_lv),
      standing: ShengWangShopManager.getShengWangLvByType(type),
      day: SvrTimeUtils.getOpenServerDay(),
    };
  }
}
