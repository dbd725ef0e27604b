import type { EventProxy } from '../../../core/events/event-proxy';
import { services } from '../../../core/services';
import { ConfigManager } from '../../../core/tables/config-manager';
import { table } from '../../../core/tables/table';
import { type Asker, ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import type { Limit } from '../../../ui/offers/limits';
import type { Sale } from '../../shops/buy-dlg';
import { Place } from '../feast';
import { countsOf, type Offer, offersOf, thingOf } from '../offer-list';
import { TabState } from '../tab-state';
import type { OfferRow } from '../tables';

const USED_UP = 3;

export class StallState extends TabState<'stall', Body<'NewYearInfo'>> {
  private readonly shared = this.sharedAt(Place.STALL);

  override follow(on: EventProxy): void {
    if (this.tab.state) on.hear(this.tab.state, (info) => this.hear(info));
  }

  override ask(): void {
    if (this.tab.state) NetClient.sendMsg(this.tab.state);
    this.shared?.ask((info) => this.hear(info));
  }

  exchange(asker: Asker, strValue: string, count: number, done: () => void): void {
    const { claim } = this.tab;
    if (claim) ask(asker, claim, { intValue: count, strValue }, done);
    this.shared?.claim(asker, strValue, count, done);
  }

  get offers(): readonly Offer[] {
    return offersOf(table<OfferRow>(this.tab.table).all(), countsOf(this.info?.huodongdata ?? []));
  }

  /** So many exchanges there are a day; 0: without end. */
  get most(): number {
    return Number(this.tab.most && ConfigManager.getConstantVal(this.tab.most)) || 0;
  }

  /** What is left of that. */
  get today(): Limit {
    const { most, info } = this;
    return { label: 'Today', left: most ? Math.max(0, most - (info?.ydcount ?? 0)) : -1, of: most };
  }

  saleOf({ row, bought }: Offer): Sale {
    const left = row.buyNum < 0 ? -1 : Math.max(0, row.buyNum - bought);
    return {
      ...thingOf(row.awards),
      money: this.manager.currency,
      price: row.currPrice,
      limits: [this.today, { label: 'Quota', left, of: row.buyNum }],
    };
  }

  /** There is something that he can pay today. */
  override isLit(): boolean {
    const { info, today, offers } = this;
    if (!info || !today.left) return false;
    const held = services.getAllItemCountById(this.manager.currency);
    return offers.some(({ row, status }) => status !== USED_UP && row.currPrice <= held);
  }

  override isTold(): boolean | undefined {
    return this.shared?.isLit;
  }

  override get end(): number {
    return (this.info?.hdEndTime ?? 0) / 1000;
  }
}
