import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { ConfigManager } from '../../core/tables/config-manager';
import type { Body } from '../../net/bodies';
import { factions } from './factions';
import { itemsForOrder, leastValuableFirst, neededItemCount } from './order-pieces';
import { type OrderRow, orderTable } from './order-tables';

export interface Order {
  id: string;
  cfg: Readonly<OrderRow>;
  /** How often the order was replaced for a video ad. */
  adCount: number;
}

/** Uuids of the pieces to hand in, and the number that the order wants. */
export interface OrderChoice {
  strs: readonly string[];
  max: number;
}

const ORDERS_PER_FACTION = 3;

/** Orders of the merchants by faction, as last sent by the server. */
export class OrderBook {
  readonly orderMap = new Map<number, (Order | undefined)[]>();
  /** Items for which the merchants pay most today, by faction. */
  readonly goodOrderMap = new Map<number, readonly Readonly<OrderRow>[]>();
  /** Searches that are left, by tab: free ones (`it1`), and ones that cost gold (`it2`). */
  leftRefreshCount: { it1: number; it2: number }[] = [];
  /** Pieces that the player has chosen for an order, by order id. */
  private readonly finishOrderMap = new Map<string, OrderChoice>();

  /** Whether the server has sent the orders. */
  get isKnown(): boolean {
    return this.leftRefreshCount.length > 0;
  }

  readOrders({ leftRefreshCount, goodOrders, orderInfos }: Body<'HuoZhanInfo'>): void {
    this.leftRefreshCount = leftRefreshCount.map(({ it1, it2 }) => ({ it1, it2 }));
    for (const { key, list } of goodOrders)
      this.goodOrderMap.set(
        key,
        list.flatMap((id) => orderTable.get(id) ?? []),
      );
    for (const { type, infos } of orderInfos) {
      for (const [place, { strValue, strValue2, intValue }] of infos.entries())
        this.putOrder(type, place, strValue, strValue2, intValue);
    }
  }

  ordersOf(faction: number): readonly (Order | undefined)[] {
    return this.orderMap.get(faction) ?? Array(ORDERS_PER_FACTION).fill(undefined);
  }

  /** Puts an order on the page. An order whose table row is missing is left out. */
  putOrder(faction: number, place: number, row: string, id: string, adCount = 0): void {
    const cfg = orderTable.get(row);
    this.setOrder(faction, place, cfg && { id, cfg, adCount });
  }

  removeOrder(faction: number, place: number): void {
    this.setOrder(faction, place, undefined);
  }

  /** Subtracts a search. Free ones are used first. */
  countSearch(tab: number): void {
    const left = this.leftRefreshCount[tab];
    if (!left) return;
    if (left.it1 > 0) left.it1--;
    else if (left.it2 > 0) left.it2--;
  }

  /** Price of the next search: `undefined` while there are free ones, then gold, and finally diamonds. */
  searchPrice(tab: number): readonly [amount: number, currency: number] | undefined {
    const { it1: free, it2: forGold } = this.leftRefreshCount[tab] ?? { it1: 0, it2: 0 };
    if (free > 0) return undefined;
    const { costMoney, costBGold } = factions[tab]!;
    return forGold > 0
      ? [ConfigManager.getConstantIntVal(costMoney), COST_MONEY_TYPE.MONEY]
      : [ConfigManager.getConstantIntVal(costBGold), COST_MONEY_TYPE.GOLD_B];
  }

  setChoice(id: string, choice: OrderChoice): void {
    this.finishOrderMap.set(id, choice);
  }

  /**
   * Pieces to hand in: those that the player chose, if all of them are still there, unlocked and wanted. Otherwise all
   * that fit, of which the first is handed in.
   */
  choiceFor({ id, cfg }: Order): OrderChoice {
    const fitting = leastValuableFirst(itemsForOrder(cfg)).map(({ uuid }) => uuid);
    const own = this.finishOrderMap.get(id);
    if (own?.strs.every((uuid) => fitting.includes(uuid))) return own;
    this.finishOrderMap.delete(id);
    return { strs: fitting, max: neededItemCount(cfg) };
  }

  private setOrder(faction: number, place: number, order: Order | undefined): void {
    const places = [...this.ordersOf(faction)];
    places[place] = order;
    this.orderMap.set(faction, places);
  }
}
