/*
 * Builds the HTML page for a payment, depending on its state. An open payment gives a form that
 * sends back the order's id and the button pressed; another state gives a short text and a script
 * that reports the state to the parent window after a delay.
 */
import type { Payment } from './payments.ts';

/**
 * Goods and price are plain text, so a name such as "A & B" has to be encoded to show as written.
 */
const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const PAGE_HEAD = `<!doctype html>
<meta name="viewport" content="width=device-width">
<title>Payment</title>
<style>
  body { font: 1.1rem/1.5 sans-serif; margin: 0; padding: 2.5rem 1.5rem; text-align: center; color: #212a50; background: #eef1f6 }
  main { max-width: 20rem; margin: auto; padding: 2rem 1.5rem; background: #fff; border-radius: 1rem; box-shadow: 0 2px 14px #212a5033 }
  b { display: block; font-size: 2.4rem; margin: 0.5rem 0 1rem }
  button { font: inherit; width: 100%; padding: 0.9rem; margin-top: 0.8rem; border: 0; border-radius: 0.7rem; background: #e3e7ef }
  button[value='pay'] { font-weight: bold; color: #fff; background: #17694f }
</style>`;

/**
 * The entry for open only completes the type, as paymentPage returns the form before it looks
 * here.
 */
const resultTexts: Readonly<Record<Payment['state'], string>> = {
  open: '',
  checking: 'Thank you! Your payment is being checked.',
  paid: 'Thank you!',
  refused: 'Your bank has refused this payment. Nothing was paid.',
  cancelled: 'Nothing was paid.',
};
/** Milliseconds until the page closes, by the payment's state. Bad news stays longer. */
const closeAfter: Partial<Record<Payment['state'], number>> = { cancelled: 0, refused: 4000 };
/**
 * Applies to checking and paid. The 0 for cancelled is kept, because ?? replaces only null and
 * undefined.
 */
const CLOSE_AFTER_MS = 1800;

/** Page on which the player pays or cancels. At the end the page sends a message to the game, which closes the page. */
export function paymentPage(payment?: Payment): string {
  if (!payment) return `${PAGE_HEAD}<main>There is no such payment.</main>`;
  const { id, goods, price, state } = payment;
  if (state === 'open')
    return `${PAGE_HEAD}<main>${escapeHtml(goods)}<b>${escapeHtml(price)}</b>
<form><input type="hidden" name="order" value="${id}">
<button name="wish" value="pay">Pay</button><button name="wish" value="cancel">Cancel</button></form></main>`;
  // Holds the state at the time the page was built, so a slow payment is reported as checking, not
  // with its final result.
  const news = JSON.stringify({ order: id, state });
  return `${PAGE_HEAD}<main>${resultTexts[state]}</main>
<script>setTimeout(() => parent.postMessage(${news}, '*'), ${closeAfter[state] ?? CLOSE_AFTER_MS})</script>`;
}
