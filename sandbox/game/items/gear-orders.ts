/*
 * Runs merchants' orders from a book per character, which holds three places, the remaining
 * searches and the goods in demand. A search fills an empty place, a replacement swaps the order
 * in a place, and handing in trades an item for the row's awards and empties the place. Handlers
 * look up an order by the id it got in `put`, not by its row, so an id from before a replacement
 * is refused.
 */
import { randomUUID } from 'node:crypto';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { GEAR_ORDER, isWanted, type OrderRow } from '../../../src/items/vault/order-tables.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import '../../tables/gear-orders.ts';
import { isUnlimited } from '../../tables/adverts.ts';
import { constants } from '../../tables/constants.ts';
import { tables } from '../../tables/tables.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { useView } from '../commerce/welfare/films.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { addTryout } from '../world/tryouts.ts';
import { bagsOf } from './bags.ts';
import type { Draft } from './draft.ts';
import { bagFor, type Item, pieceOf } from './goods.ts';
import { pick } from './luck.ts';

const GONE = addReason(10880, 'This order is not yours any more.');
const TAKEN = addReason(10881, 'There is an order in this place already.');
const UNFIT = addReason(10882, 'That is not what the order asks for.');
const NO_MORE = addReason(10883, 'There is nothing to watch any more.');

const FACTION = 1;
const PLACES = 3;
const FREE = 3;
const FOR_GOLD = 5;
const ADVERTS = 3;
const [BY_ADVERT, BY_PRICE, GIVE_UP] = [0, 1, 2];

interface Order {
  id: string;
  row: OrderRow;
  adverts: number;
}

/**
 * Read once when the module loads; without the table the list is empty and nothing is in demand.
 */
const rows = (tables.get(DataFileName.HuozhanData) ?? []) as readonly OrderRow[];

/** What a merchant wants of somebody. */
class OrderBook {
  readonly places: (Order | undefined)[] = Array(PLACES).fill(undefined);
  /** Searches that are left: free ones, and for gold. */
  free = FREE;
  forGold = FOR_GOLD;
  /**
   * Sorts a copy, because `sort` works in place and `rows` is shared by all books. The draw
   * happens once, when the book is made.
   */
  readonly goods = [...rows].sort(() => Math.random() - 0.5).slice(0, PLACES);

  /** Somebody has asked already when he comes for the first time. */
  constructor(lv: number) {
    // The field initializers have run by now, so `next` sees three empty places and leaves out no
    // row.
    this.put(0, this.next(lv));
  }

  /** None twice, and mostly what somebody of that level can find. */
  next(lv: number): OrderRow {
    // Only the lowest level counts here: a gear order from level 20 comes at level 20 or 35, but
    // not at 19. Orders of other types pass at any level.
    const isFair = ({ type, param }: OrderRow) => type !== GEAR_ORDER || Number(param[0]![0]) <= lv;
    // Only orders that are still in a place are left out, so a row that was given up or handed in
    // can come again at once.
    const taken = this.places.map((order) => order?.row.id);
    return pick(rows.filter((row) => isFair(row) && !taken.includes(row.id)));
  }

  find(id: string): number {
    // Empty places give `undefined`, which equals no string, so they are never found.
    const place = this.places.findIndex((order) => order?.id === id);
    return place < 0 ? refuse(GONE) : place;
  }

  put(place: number, row: OrderRow, adverts = 0) {
    const id = randomUUID();
    this.places[place] = { id, row, adverts };
    return { strValue: row.id, strValue2: id };
  }
}

/**
 * The level passed here serves only the first order. Later calls of `next` get the character's
 * level at that time.
 */
const bookOf = oneForEach(({ record }: Role) => new OrderBook(record.lv));

on(MsgId.C2S_504, ({ role }) => {
  const { free, forGold, goods, places } = bookOf(role);
  const infos = places.map((order) => ({
    intValue: order?.adverts ?? 0,
    strValue: order?.row.id ?? '',
    strValue2: order?.id ?? '',
  }));
  return {
    leftRefreshCount: [{ it1: free, it2: forGold }],
    goodOrders: [{ key: FACTION, list: goods.map(({ id }) => id) }],
    orderInfos: [{ type: FACTION, infos }],
  };
});

on(MsgId.C2S_501, ({ role }, { it1, it2 }) => {
  const book = bookOf(role);
  if (it1 !== FACTION || it2 < 0 || it2 >= PLACES || book.places[it2]) refuse(TAKEN);
  // Searches 1 to 3 are free, 4 to 8 cost `net_money`, and from the ninth on each costs
  // `net_bind_gold`. `forGold` goes down after `pay`, so a payment that throws doesn't use one up.
  if (book.free > 0) book.free--;
  else if (book.forGold > 0) {
    bagsOf(role).pay({ net_money: constants.XSCostMoney });
    book.forGold--;
  } else bagsOf(role).pay({ net_bind_gold: constants.XSCostBGold });
  return book.put(it2, book.next(role.record.lv));
});

on(MsgId.C2S_502, ({ role }, { intValue: how, strValue, strValue2: advert }) => {
  const book = bookOf(role);
  const place = book.find(strValue);
  const { adverts, row } = book.places[place]!;
  if (how === GIVE_UP) {
    book.places[place] = undefined;
    return {};
  }
  if (how === BY_PRICE) bagsOf(role).pay({ net_bind_gold: row.bindGoldConsume });
  else if (how !== BY_ADVERT || adverts >= ADVERTS || !isUnlimited(advert)) refuse(NO_MORE);
  else useView(role, advert);
  // `next` runs before `put` overwrites the place, so the old order still counts as taken and
  // can't replace itself. The advert count moves to the new order; at 3 only paying or giving up
  // is left.
  return book.put(place, book.next(role.record.lv), how === BY_ADVERT ? adverts + 1 : adverts);
});

/** It takes the one piece that is named, also when the order wants two. */
on(MsgId.C2S_503, ({ role }, { id, strs: [uuid = ''] }) => {
  const book = bookOf(role);
  const place = book.find(id);
  const { row } = book.places[place]!;
  bagsOf(role).change((draft) => {
    draft.use(fitting(draft, row, uuid));
    for (const [tempId = '', count] of row.award) draft.earn(role, tempId, Number(count));
  });
  // Emptied only after the change has gone through, so that a refused piece leaves the order open.
  book.places[place] = undefined;
  moments.does.tell(role, 'handed in an order');
});

function fitting(draft: Draft, order: OrderRow, uuid: string): Item {
  const [[id = ''] = []] = order.param;
  const isForGear = order.type === GEAR_ORDER;
  const item = draft.find(uuid, isForGear ? ItemIndex.pteEquipBag : bagFor(id));
  // `undefined` for anything that isn't gear, which makes a gear order refuse it. Locked items are
  // refused for both types.
  const piece = pieceOf(item);
  const isFit = isForGear ? piece && isWanted(order, piece.row) : item.tempId === id;
  return isFit && item.isLock !== 1 ? item : refuse(UNFIT);
}

addTryout('order', 'Gear order', 'A row of the gear orders comes to your first place', ({ role }, [id = '']) => {
  const row = rows.find((one) => one.id === id);
  if (row) bookOf(role).put(0, row);
});
