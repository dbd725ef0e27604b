import { randomUUID } from 'node:crypto';
import { ITEM_ID } from '../../../../src/core/constants/codes.ts';
import type { ChannelName } from '../../../../src/login/platform/platform.ts';
import { PlatformConfig } from '../../../../src/login/platform/platform-config.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { DIAMONDS, ORIGIN_CRYSTAL, prices } from '../../../tables/packs.ts';
import type { Awards } from '../../characters/awards.ts';
import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, heirOf, oneForFamily } from '../../growth/account.ts';
import { spareMountPrice } from '../../growth/mounts.ts';
import { bagsOf } from '../../items/bags.ts';
import type { Draft } from '../../items/draft.ts';
import { makeItem } from '../../items/goods.ts';
import type { Account } from '../../login/accounts.ts';
import { svrTime } from '../../server/clock.ts';
import { isHere, type Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { post } from '../../social/mail.ts';
import { cancelPayment, news, openPayment, stateOf } from './payments.ts';
import { boughtOf, onOffer, type Sale } from './sales.ts';

const NOT_ON_OFFER = addReason(11601, 'You can not buy this now.');
const UNDER_WAY = addReason(11602, 'You have paid for it already. It is on its way.');
const ONLY_MONEY = addReason(11603, 'That is only sold for money.');

export interface Order {
  /** Of its payment, too. */
  readonly id: string;
  /** Who has ordered it, or his heir. */
  readonly role: Role;
  readonly account: Account;
  readonly sale: Sale;
  /** When it was placed: some are paid long after. */
  readonly at: number;
  /** What it is paid with, where that isn't money. */
  readonly means?: string;
  state: 'open' | 'paid' | 'delivered' | 'cancelled';
  /** Who was told that it is there, and whether he has heard it. */
  toldTo?: Player;
  isHeard: boolean;
}

const orders = new Map<string, Order>();

export const ordersOf = (role: Role): Order[] => [...orders.values()].filter((order) => order.role === role);

/** What was sold, just before he is told so. Here features add what it brings besides its goods, and count it. */
export const sold = new Listeners<[role: Role, sale: Sale, order: Order]>();

/** The purchases that have brought their bonus. */
export const bonusesOf = oneForFamily(() => new Set<string>());

// Ordering

/** An open order for something that can't be had once more makes way for the next one, as long as nobody has paid it. */
function makeWay(role: Role, sale: Sale): void {
  const family = familyOf(role) ?? [role];
  const open = () => [...orders.values()].filter((order) => order.state === 'open' && family.includes(order.role));
  for (const order of open()) check(order);
  const rivals = open().filter((order) => order.sale.row === sale.row);
  const most = onOffer(role, sale);
  if (!most) refuse(NOT_ON_OFFER);
  for (const order of rivals.slice(0, Math.max(0, rivals.length + 1 - most))) {
    cancelPayment(order.id);
    check(order);
    if (order.state === 'open') refuse(UNDER_WAY);
  }
}

/** As the store of his channel writes it. */
function priceOf({ rmb }: Sale['row'], channel = ''): string {
  const isAbroad = PlatformConfig[channel as ChannelName]?.isHaiwai;
  const [, abroad] = prices.find(([price]) => price === rmb) ?? [];
  return isAbroad && abroad ? `$${abroad}` : `${rmb} ${rmb === 1 ? 'Dollar' : 'Dollars'}`;
}

export function order(role: Role, account: Account, sale: Sale): Order {
  makeWay(role, sale);
  const { row } = sale;
  const { id } = openPayment(row.name, priceOf(row, role.player?.channel));
  const placed: Order = {
    id,
    get role() {
      return heirOf(role);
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

/** What can pay in place of money, as the client calls it. */
const meansBy: Readonly<Record<number, string>> = { 1: ITEM_ID.RMB_ITEM_ID, 2: ORIGIN_CRYSTAL };

/** Pays at once with what he owns. */
export function buyWith(kind: number, role: Role, account: Account, sale: Sale): Order {
  const means = meansBy[kind] ?? refuse(ONLY_MONEY);
  if (means === ORIGIN_CRYSTAL && !sale.row.canUseYuanJing) refuse(ONLY_MONEY);
  makeWay(role, sale);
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

// Delivering

/** Asks whoever takes the money, and delivers what is paid. However often that happens: nothing comes twice. */
export function check(order: Order, isPresent = isHere(order.role)): void {
  if (order.state === 'open') {
    const payment = stateOf(order.id);
    if (payment === 'paid') order.state = 'paid';
    if (payment === 'refused' || payment === 'cancelled') order.state = 'cancelled';
  }
  // An account without characters gets it with its next one.
  if (order.state === 'paid' && familyOf(order.role)) deliver(order, isPresent);
}

news.tell = (id) => {
  const order = orders.get(id);
  if (order) check(order);
};

export function checkAll(): void {
  for (const order of orders.values()) check(order);
}

function goodsOf({ role, sale: { row, pack } }: Order): Awards {
  const bonus = bonusesOf(role).has(row.id) ? undefined : row.magicPars[0]?.[0];
  const diamonds = row.gold ? [[DIAMONDS, row.gold] as const] : [];
  return [...diamonds, ...(pack?.isClaimed ? [] : (pack?.itemId ?? [])), ...(bonus ? [bonus] : [])];
}

/** What mounts turn into that his account has already. */
const worthOfSpares = (role: Role, goods: Awards): Awards =>
  goods.flatMap(([id, count]) => {
    const [currency, amount = 0] = spareMountPrice(role, `${id}`) ?? [];
    return currency ? [[currency, amount * Number(count)]] : [];
  });

/** Into his bags while he is here, else by letter. From then on it is done, whatever fails. */
function deliver(order: Order, isPresent = isHere(order.role)): void {
  const { role, sale, means } = order;
  const all = goodsOf(order);
  const spares = worthOfSpares(role, all);
  const goods = all.filter(([id]) => !spareMountPrice(role, `${id}`));
  const settle = (draft: Draft) => {
    if (means) draft.spend(role, means, sale.row.rmb);
    if (isPresent) for (const [id, count] of goods) draft.earn(role, `${id}`, Number(count));
    order.state = 'delivered';
  };
  bagsOf(role).change(settle);
  if (!isPresent) write(order, [...goods, ...spares]);
  else if (spares.length) writeOfSpares(role, spares);
  if (sale.pack) boughtOf(role, sale.pack).count++;
  sold.tell(role, sale, order);
  const { row } = sale;
  const isFirst = row.magicPars.length > 0 && !bonusesOf(role).has(row.id);
  if (isFirst) bonusesOf(role).add(row.id);
  if (!isPresent) return;
  tell(order);
  if (isFirst) tellBonuses(role);
}

export function tellBonuses(role: Role): void {
  role.player?.push(MsgId.S2C_479, { strs: [...bonusesOf(role)] });
}

function tell(order: Order): void {
  const { role, sale } = order;
  const { player } = role;
  if (!player) return;
  order.toldTo = player;
  player.push(MsgId.S2C_475, {
    intValue: Number(sale.pack?.id ?? 0),
    strValue: sale.row.id,
    strValue2: order.id,
  });
  player.whenHeard(() => {
    order.isHeard = true;
  });
}

function writeOfSpares(role: Role, spares: Awards): void {
  post(role, {
    box: 1,
    sender: 'Fernhollow Post',
    title: 'You already have this mount',
    items: spares.map(([id, count]) => makeItem(`${id}`, Number(count))),
    text: 'It came with your purchase. Here is what it is worth.',
  });
}

/** Without goods: they are in his bags. */
function write(order: Order, goods: Awards = []): void {
  order.isHeard = true;
  const items = goods.map(([id, count]) => makeItem(`${id}`, Number(count)));
  const place = items.length
    ? 'You were out when it came, so we have put it in here.'
    : 'You will find all of it where it belongs.';
  post(order.role, {
    box: 1,
    sender: 'Fernhollow Post',
    title: 'Your purchase is here',
    items,
    text: `${order.sale.row.name}: paid, and delivered.<br/><br/>${place}`,
  });
}

// Coming back

/** He enters the game anew: what he hasn't heard of waits in his mailbox. */
export function enter(role: Role): void {
  for (const order of ordersOf(role)) {
    check(order, false);
    if (order.state === 'delivered' && !order.isHeard) write(order);
  }
}

/** He is back after a lost connection, and with him all that he has been told before. */
export function comeBack(role: Role): void {
  for (const order of ordersOf(role)) {
    check(order);
    if (order.state === 'delivered' && !order.isHeard && order.toldTo !== role.player) tell(order);
  }
  tellBonuses(role);
}
