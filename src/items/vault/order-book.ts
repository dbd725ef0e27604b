import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { ConfigManager } from '../../core/tables/config-manager';
import type { Body } from '../../net/bodies';
import { factions } from './factions';
import { fittingFor, leastFirst, neededFor } from './order-pieces';
import { type OrderRow, orderTable } from './order-tables';

export interface Order {
  id: string;
  cfg: Readonly<OrderRow>;
  /** How often an advertisement has changed it. */
  adCount: number;
}

/** What will be handed in, by uuid, and how many the order wants. */
export interface Choice {
  strs: readonly string[];
  max: number;
}

const PLACES = 3;

/** What merchants want of the player, by their factions, as the server has told it last. */
export class OrderBook {
  readonly orderMap = new Map<number, (Order | undefined)[]>();
  /** What is dear today. */
  readonly goodOrderMap = new Map<number, readonly Readonly<OrderRow>[]>();
  /** By tab: searches that are left, free ones and those for gold. */
  leftRefreshCount: { it1: number; it2: number }[] = [];
  /** What the player has chosen himself, by order. */
  private readonly finishOrderMap = new Map<string, Choice>();

  /** Whether the server has told anything yet. */
  get isKnown(): boolean {
    return this.leftRefreshCount.length > 0;
  }

  read({ leftRefreshCount, goodOrders, orderInfos }: Body<'HuoZhanInfo'>): void {
    this.leftRefreshCount = leftRefreshCount.map(({ it1, it2 }) => ({ it1, it2 }));
    for (const { key, list } of goodOrders)
      this.goodOrderMap.set(
        key,
        list.flatMap((id) => orderTable.get(id) ?? []),
      );
    for (const { type, infos } of orderInfos) {
      for (const [place, { strValue, strValue2, intValue }] of infos.entries())
        this.put(type, place, strValue, strValue2, intValue);
    }
  }

  placesOf(faction: number): readonly (Order | undefined)[] {
    return this.orderMap.get(faction) ?? Array(PLACES).fill(undefined);
  }

  /** An order whose row nobody knows is none. */
  put(faction: number, place: number, row: string, id: string, adCount = 0): void {
    const cfg = orderTable.get(row);
    this.write(faction, place, cfg && { id, cfg, adCount });
  }

  clear(faction: number, place: number): void {
    this.write(faction, place, undefined);
  }

  /** One search less: free ones go first. */
  countSearch(tab: number): void {
    const left = this.leftRefreshCount[tab];
    if (!left) return;
    if (left.it1 > 0) left.it1--;
    else if (left.it2 > 0) left.it2--;
  }

  /** What the next search costs: nothing while there are free ones, then gold, and at last diamonds. */
  priceOf(tab: number): readonly [amount: number, currency: number] | undefined {
    const { it1: free, it2: forGold } = this.leftRefreshCount[tab] ?? { it1: 0, it2: 0 };
    if (free > 0) return undefined;
    const { costMoney, costBGold } = factions[tab]!;
    return forGold > 0
      ? [ConfigManager.getConstantIntVal(costMoney), COST_MONEY_TYPE.MONEY]
      : [ConfigManager.getConstantIntVal(costBGold), COST_MONEY_TYPE.GOLD_B];
  }

  choose(id: string, choice: Choice): void {
    this.finishOrderMap.set(id, choice);
  }

  /** His own choice, as long as each of its pieces is there, unlocked and wanted; else all that fit: the first one goes. */
  choiceFor({ id, cfg }: Order): Choice {
    const fitting = leastFirst(fittingFor(cfg)).map(({ uuid }) => uuid);
    const own = this.finishOrderMap.get(id);
    if (own?.strs.every((uuid) => fitting.includes(uuid))) return own;
    this.finishOrderMap.delete(id);
    return { strs: fitting, max: neededFor(cfg) };
  }

  private write(faction: number, place: number, order: Order | undefined): void {
    const places = [...this.placesOf(faction)];
    places[place] = order;
    this.orderMap.set(faction, places);
  }
}
