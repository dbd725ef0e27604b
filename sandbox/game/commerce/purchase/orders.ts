import { randomUUID } from 'node:crypto';
import { ITEM_ID } from '../../../../src/core/constants/codes.ts';
import type { ChannelName } from '../../../../src/login/platform/platform.ts';
import { PlatformConfig } from '../../../../src/login/platform/platform-config.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { DIAMONDS, ORIGIN_CRYSTAL, prices } from '../../../tables/packs.ts';
import type { Awards } from '../../characters/awards.ts';
import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, mailRecipientOf, oneForFamily } from '../../growth/account.ts';
import { spareMountPrice } from '../../growth/mounts.ts';
import { bagsOf } from '../../items/bags.ts';
import type { InventoryDraft } from '../../items/draft.ts';
import { makeItem } from '../../items/item.ts';
import type { Account } from '../../login/accounts.ts';
import { svrTime } from '../../server/clock.ts';
import { hasActivePlayer, type Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { mailItems } from '../../social/mail.ts';
import { cancelPayment, openPayment, paymentListener, stateOf } from './payments.ts';
import { boughtOf, purchasesLeft, type Sale } from './sales.ts';

const NOT_ON_OFFER = addReason(11601, 'You can not buy this now.');
const ALREADY_PAID = addReason(11602, 'You have paid for it already. It is on its way.');
const ONLY_MONEY = addReason(11603, 'That is only sold for money.');

export interface Order {
  /** Id of the order, and also of the payment. */
  readonly id: string;
  /** Character who has ordered, or after a deletion another character of the account. */
  readonly role: Role;
  readonly account: Account;
  readonly sale: Sale;
  /** Time of the order. The payment may arrive much later. */
  readonly at: number;
  /** Id of the item with which the player pays; undefined for real money. */
  readonly means?: string;
  state: 'open' | 'paid' | 'delivered' | 'cancelled';
  /** Player who was sent the message about the delivery, and whether the message has arrived. */
  toldTo?: Player;
  isHeard: boolean;
}

const orders = new Map<string, Order>();

export const ordersOf = (role: Role): Order[] => [...orders.values()].filter((order) => order.role === role);

/**
 * Listeners that are called for each sale, just before the player is told. Features give what a purchase brings besides
 * items, or count the sale.
 */
export const sold = new Listeners<[role: Role, sale: Sale, order: Order]>();

/** Ids of the purchases that have already brought their bonus for the first time. */
export const bonusesOf = oneForFamily(() => new Set<string>());

// Orders of players

/**
 * Cancels open orders for something that can't be bought again, so that a new order is possible. Refuses if one is
 * already paid.
 */
function cancelOpenOrders(role: Role, sale: Sale): void {
  const family = familyOf(role) ?? [role];
  const open = () => [...orders.values()].filter((order) => order.state === 'open' && family.includes(order.role));
  for (const order of open()) checkOrder(order);
  const rivals = open().filter((order) => order.sale.row === sale.row);
  const most = purchasesLeft(role, sale);
  if (!most) refuse(NOT_ON_OFFER);
  for (const order of rivals.slice(0, Math.max(0, rivals.length + 1 - most))) {
    cancelPayment(order.id);
    checkOrder(order);
    if (order.state === 'open') refuse(ALREADY_PAID);
  }
}

/** Price in the currency and format of the app store from which the player comes. */
function priceOf({ rmb }: Sale['row'], channel = ''): string {
  const isAbroad = PlatformConfig[channel as ChannelName]?.isHaiwai;
  const [, abroad] = prices.find(([price]) => price === rmb) ?? [];
  return isAbroad && abroad ? `$${abroad}` : `${rmb} ${rmb === 1 ? 'Dollar' : 'Dollars'}`;
}

export function order(role: Role, account: Account, sale: Sale): Order {
  cancelOpenOrders(role, sale);
  const { row } = sale;
  const { id } = openPayment(row.name, priceOf(row, role.player?.channel));
  const placed: Order = {
    id,
    get role() {
      return mailRecipientOf(role);
    },
    account,
    sale,
    at: svrTime(),
    state: 'open',
    isHeard: false,
  };
  orders.set(id, placed);
  return placed;
}

/** Items that can pay in place of money, by their numbers in the messages. */
const paymentItems: Readonly<Record<number, string>> = { 1: ITEM_ID.RMB_ITEM_ID, 2: ORIGIN_CRYSTAL };

/** Buys something with items that the player has. */
export function payWithItems(kind: number, role: Role, account: Account, sale: Sale): Order {
  const means = paymentItems[kind] ?? refuse(ONLY_MONEY);
  if (means === ORIGIN_CRYSTAL && !sale.row.canUseYuanJing) refuse(ONLY_MONEY);
  cancelOpenOrders(role, sale);
  const paid: Order = {
    id: randomUUID(),
    role,
    account,
    sale,
    at: svrTime(),
    means,
    state: 'paid',
    isHeard: false,
  };
  deliver(paid);
  orders.set(paid.id, paid);
  return paid;
}

// Deliveries of paid orders

/**
 * Asks the payment service whether an order is paid, and delivers what is paid. Nothing is delivered twice, however
 * often this is called.
 */
export function checkOrder(order: Order, isPresent = hasActivePlayer(order.role)): void {
  if (order.state === 'open') {
    const payment = stateOf(order.id);
    if (payment === 'paid') order.state = 'paid';
    if (payment === 'refused' || payment === 'cancelled') order.state = 'cancelled';
  }
  // An account without characters gets the purchase with the next character.
  if (order.state === 'paid' && familyOf(order.role)) deliver(order, isPresent);
}

paymentListener.tell = (id) => {
  const order = orders.get(id);
  if (order) checkOrder(order);
};

export function checkAll(): void {
  for (const order of orders.values()) checkOrder(order);
}

function goodsOf({ role, sale: { row, pack } }: Order): Awards {
  const bonus = bonusesOf(role).has(row.id) ? undefined : row.magicPars[0]?.[0];
  const diamonds = row.gold ? [[DIAMONDS, row.gold] as const] : [];
  return [...diamonds, ...(pack?.isClaimed ? [] : (pack?.itemId ?? [])), ...(bonus ? [bonus] : [])];
}

/** Money for the mounts in a purchase that the account already has. */
const spareMountMoney = (role: Role, goods: Awards): Awards =>
  goods.flatMap(([id, count]) => {
    const [currency, amount = 0] = spareMountPrice(role, `${id}`) ?? [];
    return currency ? [[currency, amount * Number(count)]] : [];
  });

/**
 * Delivers an order: into the bags of a player who is online, else by mail. After that the order counts as delivered,
 * whatever fails.
 */
function deliver(order: Order, isPresent = hasActivePlayer(order.role)): void {
  const { role, sale, means } = order;
  const all = goodsOf(order);
  const spares = spareMountMoney(role, all);
  const goods = all.filter(([id]) => !spareMountPrice(role, `${id}`));
  const settle = (draft: InventoryDraft) => {
    if (means) draft.spend(role, means, sale.row.rmb);
    if (isPresent) for (const [id, count] of goods) draft.earn(role, `${id}`, Number(count));
    order.state = 'delivered';
  };
  bagsOf(role).change(settle);
  if (!isPresent) sendMail(order, [...goods, ...spares]);
  else if (spares.length) mailSpareMoney(role, spares);
  if (sale.pack) boughtOf(role, sale.pack).count++;
  sold.tell(role, sale, order);
  const { row } = sale;
  const isFirst = row.magicPars.length > 0 && !bonusesOf(role).has(row.id);
  if (isFirst) bonusesOf(role).add(row.id);
  if (!isPresent) return;
  sendDelivery(order);
  if (isFirst) tellBonuses(role);
}

export function tellBonuses(role: Role): void {
  role.player?.push(MsgId.S2C_479, { strs: [...bonusesOf(role)] });
}

function sendDelivery(order: Order): void {
  const { role, sale } = order;
  const { player } = role;
  if (!player) return;
  order.toldTo = player;
  player.push(MsgId.S2C_475, {
    intValue: Number(sale.pack?.id ?? 0),
    strValue: sale.row.id,
    strValue2: order.id,
  });
  player.afterDelivery(() => {
    order.isHeard = true;
  });
}

function mailSpareMoney(role: Role, spares: Awards): void {
  mailItems(role, {
    box: 1,
    sender: 'Fernhollow Post',
    title: 'You already have this mount',
    items: spares.map(([id, count]) => makeItem(`${id}`, Number(count))),
    text: 'It came with your purchase. Here is what it is worth.',
  });
}

/** Sends mail about a purchase. Without `goods`, the items are already in the player's bags. */
function sendMail(order: Order, goods: Awards = []): void {
  order.isHeard = true;
  const items = goods.map(([id, count]) => makeItem(`${id}`, Number(count)));
  const place = items.length
    ? 'You were out when it came, so we have put it in here.'
    : 'You will find all of it where it belongs.';
  mailItems(order.role, {
    box: 1,
    sender: 'Fernhollow Post',
    title: 'Your purchase is here',
    items,
    text: `${order.sale.row.name}: paid, and delivered.<br/><br/>${place}`,
  });
}

// Messages about purchases after a login

/** Called when the character enters the game: sends mail about purchases of which the player doesn't know yet. */
export function mailUnheardOrders(role: Role): void {
  for (const order of ordersOf(role)) {
    checkOrder(order, false);
    if (order.state === 'delivered' && !order.isHeard) sendMail(order);
  }
}

/** Called after a lost connection: repeats messages about purchases that haven't arrived. */
export function repeatMessages(role: Role): void {
  for (const order of ordersOf(role)) {
    checkOrder(order);
    if (order.state === 'delivered' && !order.isHeard && order.toldTo !== role.player) sendDelivery(order);
  }
  tellBonuses(role);
}
