import { randomUUID } from 'node:crypto';
import { endpoints } from '../../server/endpoints.ts';
import { addGmCommand } from '../../server/gm-commands.ts';
import { paymentPage } from './payment-page.ts';

/**
 * Payment in a simulated payment service, which is separate from the game server. The service knows neither players nor
 * goods, only a text and a price. Its messages can come late, twice or never.
 */
export interface Payment {
  readonly id: string;
  readonly goods: string;
  readonly price: string;
  /** `checking`: the player has paid, and the money isn't there yet. */
  state: 'open' | 'checking' | 'paid' | 'refused' | 'cancelled';
}

const SECOND = 1000;
/** Milliseconds after which the service repeats a message. */
const REPEAT_AFTER_MS = 2 * SECOND;

type PaymentResult = 'now' | 'late' | 'twice' | 'refused' | 'lost';
const paymentResults: readonly string[] = ['now', 'late', 'twice', 'refused', 'lost'] satisfies PaymentResult[];

/** How the service treats the next payments, and after how many milliseconds. */
const nextResult = { way: 'now' as PaymentResult, delay: 0 };

const payments = new Map<string, Payment>();

/** Called when a payment has changed. The game server replaces this empty function. */
export const paymentListener = { tell: (_id: string): void => {} };

export function openPayment(goods: string, price: string): Payment {
  const payment: Payment = { id: randomUUID(), goods, price, state: 'open' };
  payments.set(payment.id, payment);
  return payment;
}

export const stateOf = (id: string): Payment['state'] => payments.get(id)?.state ?? 'cancelled';

/** Cancels a payment, unless the player has already paid. */
export function cancelPayment(id: string): void {
  const payment = payments.get(id);
  if (payment?.state === 'open') payment.state = 'cancelled';
}

/** Called when the player has tapped "Pay". */
export function completePayment(id: string, { way, delay } = nextResult): void {
  const payment = payments.get(id);
  if (payment?.state !== 'open') return;
  const settle = () => {
    payment.state = way === 'refused' ? 'refused' : 'paid';
    if (way !== 'lost') paymentListener.tell(id);
    if (way === 'twice') setTimeout(() => paymentListener.tell(id), REPEAT_AFTER_MS);
  };
  payment.state = 'checking';
  if (delay) setTimeout(settle, delay);
  else settle();
}

function cancelAndNotify(id: string): void {
  cancelPayment(id);
  paymentListener.tell(id);
}

/** Payment page. Anybody who knows the id of a payment can pay or cancel. */
endpoints.set('payment', (query) => {
  const id = query.get('order') ?? '';
  const wish = query.get('wish');
  if (wish === 'pay') completePayment(id);
  if (wish === 'cancel') cancelAndNotify(id);
  return paymentPage(payments.get(id));
});

const desc = 'How payments go from now on: now; late,<seconds>; twice; refused; lost';
addGmCommand({ cmd: 'pay', name: 'Payments', desc }, ([way = 'now', seconds]) => {
  if (paymentResults.includes(way))
    Object.assign(nextResult, { way, delay: way === 'late' ? (Number(seconds) || 5) * SECOND : 0 });
  return [];
});
