/*
 * Connects purchases with the rest of the server. Player requests create orders, character events
 * and the world's update keep them moving, and each sale is booked as spending and as diamond
 * experience. The only state here is the time of the next check.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import { addDiamondExperience } from '../../growth/bonfire.ts';
import { recordSpending } from '../../login/invitations.ts';
import { on } from '../../server/handlers.ts';
import { worldUpdates } from '../../world/world.ts';
import { checkAll, mailUnheardOrders, order, payWithItems, repeatMessages, sold } from './orders.ts';
import { findSale } from './sales.ts';

/** Milliseconds between two checks of all open payments. */
const CHECK_INTERVAL_MS = 20_000;

/** Places an order. Returns the order's id and the address of the payment page. */
on(MsgId.C2S_474, ({ role, account }, wish) => {
  // The sale is looked up first, so an unknown article is refused before any order exists.
  const { id } = order(role, account!, findSale(wish));
  return { str: `${id},/api/payment?order=${id},` };
});

on(MsgId.C2S_476, ({ role, account }, wish) => ({
  str: payWithItems(wish.intValue3, role, account!, findSale(wish)).id,
}));

characterEvents.enters.add('orders', mailUnheardOrders);
characterEvents.becomesReady.add('orders', repeatMessages);

/**
 * Starts at 0, so that the first update already checks the payments.
 */
let next = 0;
worldUpdates.add('orders', (now) => {
  if (now < next) return;
  next = now + CHECK_INTERVAL_MS;
  checkAll();
});

// Orders with `means` don't count as spending, but their diamonds still bring experience.
sold.add('spending', (role, { row }, { means, account }) => {
  if (!means) recordSpending(account, row.rmb);
  if (row.gold) addDiamondExperience(role, row.gold);
});
