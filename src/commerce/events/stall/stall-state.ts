import type { EventProxy } from '../../../core/events/event-proxy';
import { services } from '../../../core/services';
import { ConfigManager } from '../../../core/tables/config-manager';
import { table } from '../../../core/tables/table';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import { type RequestSender, sendRequest } from '../../../net/send-request';
import type { Limit } from '../../../ui/offers/limits';
import type { Sale } from '../../shops/buy-dlg';
import { TabNumber } from '../feast';
import { countsOf, firstItemOf, type Offer, offersOf } from '../offer-list';
import { TabState } from '../tab-state';
import type { OfferRow } from '../tables';

const USED_UP = 3;

export class StallState extends TabState<'stall', Body<'NewYearInfo'>> {
  private readonly shared = this.sharedTabAt(TabNumber.STALL);

  override subscribe(on: EventProxy): void {
    if (this.tab.state) on.handleMessage(this.tab.state, (info) => this.updateInfo(info));
  }

  override requestState(): void {
    if (this.tab.state) NetClient.sendMsg(this.tab.state);
    this.shared?.requestState((info) => this.updateInfo(info));
  }

  exchange(asker: RequestSender, strValue: string, count: number, done: () => void): void {
    const { claim } = this.tab;
    if (claim) sendRequest(asker, claim, { intValue: count, strValue }, done);
    this.shared?.claim(asker, strValue, count, done);
  }

  get offers(): readonly Offer[] {
    return offersOf(table<OfferRow>(this.tab.table).all(), countsOf(this.info?.huodongdata ?? []));
  }

  /** Largest number of exchanges a day; 0: no limit. */
  get dailyLimit(): number {
    return Number(this.tab.most && ConfigManager.getConstantVal(this.tab.most)) || 0;
  }

  /** Daily limit, with the number of exchanges that are left. */
  get todayLimit(): Limit {
    const { dailyLimit, info } = this;
    return { label: 'Today', left: dailyLimit ? Math.max(0, dailyLimit - (info?.ydcount ?? 0)) : -1, of: dailyLimit };
  }

  saleOf({ row, bought }: Offer): Sale {
    const left = row.buyNum < 0 ? -1 : Math.max(0, row.buyNum - bought);
    return {
      ...firstItemOf(row.awards),
      money: this.manager.currency,
      price: row.currPrice,
      limits: [this.todayLimit, { label: 'Quota', left, of: row.buyNum }],
    };
  }

  /** Whether the player can pay for an article today. */
  override isLit(): boolean {
    const { info, todayLimit: today, offers } = this;
    if (!info || !today.left) return false;
    const held = services.getAllItemCountById(this.manager.currency);
    return offers.some(({ row, status }) => status !== USED_UP && row.currPrice <= held);
  }

  override litByServer(): boolean | undefined {
    return this.shared?.isLit;
  }

  override get end(): number {
    return (this.info?.hdEndTime ?? 0) / 1000;
  }
}
