import { randomUUID } from 'node:crypto';
import { endpoints } from '../../server/endpoints.ts';
import { addOrder } from '../../server/orders.ts';
import { paymentPage } from './payment-page.ts';

/**
 * Whoever takes the money is a party of its own. It knows neither players nor goods, only what is to be paid; it is late,
 * tells things twice, or forgets to tell them.
 */
export interface Payment {
  readonly id: string;
  readonly goods: string;
  readonly price: string;
  /** `checking`: the player has paid, and the money isn't there yet. */
  state: 'open' | 'checking' | 'paid' | 'refused' | 'cancelled';
}

const SECOND = 1000;
/** After so long it tells the same again. */
const ECHO = 2 * SECOND;

type Way = 'now' | 'late' | 'twice' | 'refused' | 'lost';
const ways: readonly string[] = ['now', 'late', 'twice', 'refused', 'lost'] satisfies Way[];

/** How it deals with what is paid next, and after how many milliseconds. */
const habit = { way: 'now' as Way, delay: 0 };

const payments = new Map<string, Payment>();

/** The game server's address, where it tells what has become of a payment. */
export const news = { tell: (_id: string): void => {} };

export function openPayment(goods: string, price: string): Payment {
  const payment: Payment = { id: randomUUID(), goods, price, state: 'open' };
  payments.set(payment.id, payment);
  return payment;
}

export const stateOf = (id: string): Payment['state'] => payments.get(id)?.state ?? 'cancelled';

/** Nobody can pay it any more, unless somebody has done so already. */
export function cancelPayment(id: string): void {
  const payment = payments.get(id);
  if (payment?.state === 'open') payment.state = 'cancelled';
}

/** The player has tapped "Pay". */
export function pay(id: string, { way, delay } = habit): void {
  const payment = payments.get(id);
  if (payment?.state !== 'open') return;
  const settle = () => {
    payment.state = way === 'refused' ? 'refused' : 'paid';
    if (way !== 'lost') news.tell(id);
    if (way === 'twice') setTimeout(() => news.tell(id), ECHO);
  };
  payment.state = 'checking';
  if (delay) setTimeout(settle, delay);
  else settle();
}

function giveUp(id: string): void {
  cancelPayment(id);
  news.tell(id);
}

/** Whoever knows the id of a payment may decide about it. */
endpoints.set('payment', (query) => {
  const id = query.get('order') ?? '';
  const wish = query.get('wish');
  if (wish === 'pay') pay(id);
  if (wish === 'cancel') giveUp(id);
  return paymentPage(payments.get(id));
});

const desc = 'How payments go from now on: now; late,<seconds>; twice; refused; lost';
addOrder({ cmd: 'pay', name: 'Payments', desc }, ([way = 'now', seconds]) => {
  if (ways.includes(way)) Object.assign(habit, { way, delay: way === 'late' ? (Number(seconds) || 5) * SECOND : 0 });
  return [];
});
