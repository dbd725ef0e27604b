/*
 * Keeps up to three orders for each character and answers the messages that list them, search for
 * one, replace or give up one, and hand one in. The handlers that change something first find the
 * character's book and check the place or the order's id, then take payment or goods, and change
 * the place last. Each order gets a fresh id when it is set, so a message that names a replaced
 * order finds no place and is refused.
 */
import { randomUUID } from 'node:crypto';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { acceptsGear, ORDER_TYPE_GEAR, type OrderRow } from '../../../src/items/vault/order-tables.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import '../../tables/gear-orders.ts';
import { hasUnlimitedViews } from '../../tables/adverts.ts';
import { constants } from '../../tables/constants.ts';
import { gearLevelAt } from '../../tables/gear.ts';
import { tables } from '../../tables/tables.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { useView } from '../commerce/welfare/video-ads.ts';
import { svrTime } from '../server/clock.ts';
import { dayOf } from '../server/days.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { tallyOf } from '../server/tallies.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import { bagsOf } from './bags.ts';
import type { InventoryDraft } from './draft.ts';
import { bagFor, type Item, pieceOf } from './item.ts';
import { pickRandom, shuffled } from './random.ts';

const GONE = addReason(10880, 'This order is not yours any more.');
const TAKEN = addReason(10881, 'There is an order in this place already.');
const UNFIT = addReason(10882, 'That is not what the order asks for.');
const NO_MORE = addReason(10883, 'There is nothing to watch any more.');

const FACTION = 1;
const ORDER_SLOTS = 3;
/** Searches for new orders a day: free searches first, then searches for gold. */
const FREE_SEARCHES = 3;
const GOLD_SEARCHES = 5;
const MAX_ADS = 3;
const [BY_ADVERT, BY_PRICE, GIVE_UP] = [0, 1, 2];

interface GearOrder {
  id: string;
  row: OrderRow;
  /**
   * Adverts used on this place so far. The count passes on to the order that replaces this one.
   */
  adverts: number;
}

const rows = (tables.get(DataFileName.HuozhanData) ?? []) as readonly OrderRow[];

/** Orders of merchants for one character, who hands in gear for rewards. */
class OrderBook {
  /**
   * Filled with `undefined` because `map` skips the holes of a bare `Array(3)`, and the list of
   * orders must have an entry for each place.
   */
  readonly places: (GearOrder | undefined)[] = Array(ORDER_SLOTS).fill(undefined);
  /**
   * Row of the last order in each slot. Kept after the order is gone, so that the same order doesn't come again at
   * once.
   */
  private readonly latest: string[] = [];
  private readonly searches: ReturnType<typeof tallyOf>;
  private demand?: { day: number; ids: readonly string[] };

  /** A new order book has one order from the start. */
  constructor(private readonly role: Role) {
    this.searches = tallyOf('searches for orders', role, 'day');
    this.setOrder(0, this.pickNextRow());
  }

  /**
   * Both numbers come from the day's one tally. After 2 searches, 1 free and 5 for gold are left;
   * after 4, none and 4; from 8 on, both are 0.
   */
  get searchesLeft(): { free: number; forGold: number } {
    const { count } = this.searches;
    return {
      free: Math.max(0, FREE_SEARCHES - count),
      forGold: Math.min(GOLD_SEARCHES, Math.max(0, FREE_SEARCHES + GOLD_SEARCHES - count)),
    };
  }

  /** Ids of the goods that are in demand today. */
  get wantedGoods(): readonly string[] {
    const day = dayOf(svrTime());
    // Drawn at the first request of a day and kept until the day changes, so that repeated
    // requests show the same goods.
    if (this.demand?.day !== day) this.demand = { day, ids: shuffled(rows.map(({ id }) => id)).slice(0, ORDER_SLOTS) };
    return this.demand.ids;
  }

  search(): OrderRow {
    const { free, forGold } = this.searchesLeft;
    // With no free search left, the next five cost `net_money`, and later ones cost
    // `net_bind_gold` without a limit. Payment comes before the count, so a payment that throws
    // uses up no search.
    if (!free) {
      const { XSCostMoney: net_money, XSCostBGold: net_bind_gold } = constants;
      bagsOf(this.role).pay(forGold ? { net_money } : { net_bind_gold });
    }
    this.searches.count++;
    return this.pickNextRow();
  }

  /** Returns a random row that isn't among the latest ones, and whose gear a character of this level can find. */
  pickNextRow(): OrderRow {
    const level = gearLevelAt(this.role.record.lv);
    // Both ends of the range count: levels 10 and 20 both pass for a range of 10 to 20. A gear row
    // without a range never passes, as comparisons with NaN are false.
    const isFair = ({ type, param: [levels = []] }: OrderRow) =>
      type !== ORDER_TYPE_GEAR || (Number(levels[0]) <= level && level <= Number(levels[1]));
    return pickRandom(rows.filter((row) => isFair(row) && !this.latest.includes(row.id)));
  }

  slotOf(id: string): number {
    const place = this.places.findIndex((order) => order?.id === id);
    return place < 0 ? refuse(GONE) : place;
  }

  setOrder(place: number, row: OrderRow, adverts = 0) {
    const id = randomUUID();
    this.places[place] = { id, row, adverts };
    // Must be set with the order: `pickNextRow` reads it to leave out rows that were given up or
    // handed in as well as those still open.
    this.latest[place] = row.id;
    return { strValue: row.id, strValue2: id };
  }
}

const orderBookOf = oneForEach((role: Role) => new OrderBook(role));

on(MsgId.C2S_504, ({ role }) => {
  const { searchesLeft: left, wantedGoods: goods, places } = orderBookOf(role);
  const infos = places.map((order) => ({
    intValue: order?.adverts ?? 0,
    strValue: order?.row.id ?? '',
    strValue2: order?.id ?? '',
  }));
  return {
    leftRefreshCount: [{ it1: left.free, it2: left.forGold }],
    goodOrders: [{ key: FACTION, list: goods }],
    orderInfos: [{ type: FACTION, infos }],
  };
});

on(MsgId.C2S_501, ({ role }, { it1, it2 }) => {
  const book = orderBookOf(role);
  // Checked before `search`, so that a wrong or occupied place costs neither a search nor money.
  if (it1 !== FACTION || it2 < 0 || it2 >= ORDER_SLOTS || book.places[it2]) refuse(TAKEN);
  return book.setOrder(it2, book.search());
});

on(MsgId.C2S_502, ({ role }, { intValue: how, strValue, strValue2: advert }) => {
  const book = orderBookOf(role);
  const place = book.slotOf(strValue);
  const { adverts, row } = book.places[place]!;
  // Giving up comes before the payment branches and is free. The place stays empty until a new
  // search, which starts again with no adverts used.
  if (how === GIVE_UP) {
    book.places[place] = undefined;
    return {};
  }
  if (how === BY_PRICE) bagsOf(role).pay({ net_bind_gold: row.bindGoldConsume });
  else if (how !== BY_ADVERT || adverts >= MAX_ADS || !hasUnlimitedViews(advert)) refuse(NO_MORE);
  else useView(role, advert);
  // Only adverts raise the count: 0, 1, 2, then 3, at which the next advert is refused. Paying
  // still works then and keeps the count. Neither way touches the day's searches.
  return book.setOrder(place, book.pickNextRow(), how === BY_ADVERT ? adverts + 1 : adverts);
});

/** Hands in one piece, even if the order's text asks for two. */
on(MsgId.C2S_503, ({ role }, { id, strs: [uuid = ''] }) => {
  const book = orderBookOf(role);
  const place = book.slotOf(id);
  const { row } = book.places[place]!;
  bagsOf(role).change((draft) => {
    // The piece is checked inside the change, so a refusal leaves before any award is earned and
    // before the place is emptied below.
    draft.use(requireFitting(draft, row, uuid));
    for (const [tempId = '', count] of row.award) draft.earn(role, tempId, Number(count));
  });
  book.places[place] = undefined;
  characterEvents.performsAction.tell(role, 'handed in an order');
});

function requireFitting(draft: InventoryDraft, order: OrderRow, uuid: string): Item {
  // The first value is the wanted item's id only for orders of goods. Gear orders hold their
  // lowest level there, so they take the other branch below and never compare `id`.
  const [[id = ''] = []] = order.param;
  const isForGear = order.type === ORDER_TYPE_GEAR;
  const item = draft.find(uuid, isForGear ? ItemIndex.pteEquipBag : bagFor(id));
  const piece = pieceOf(item);
  const isFit = isForGear ? piece && acceptsGear(order, piece.row) : item.tempId === id;
  return isFit && item.isLock !== 1 ? item : refuse(UNFIT);
}

addWorldCommand('order', 'Gear order', 'A row of the gear orders comes to your first place', ({ role }, [id = '']) => {
  const row = rows.find((one) => one.id === id);
  // Replaces whatever is in the first place, without payment or a search. An unknown id changes
  // nothing.
  if (row) orderBookOf(role).setOrder(0, row);
});
