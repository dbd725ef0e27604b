import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import { addDiamondExperience } from '../../growth/bonfire.ts';
import { noteSpending } from '../../login/invitations.ts';
import { on } from '../../server/handlers.ts';
import { clocks } from '../../world/world.ts';
import { buyWith, checkAll, comeBack, enter, order, sold } from './orders.ts';
import { findSale } from './sales.ts';

/** Milliseconds until open payments are asked for again. */
const PATIENCE = 20_000;

/** The order, and where it is paid. */
on(MsgId.C2S_474, ({ role, account }, wish) => {
  const { id } = order(role, account!, findSale(wish));
  return { str: `${id},/api/payment?order=${id},` };
});

on(MsgId.C2S_476, ({ role, account }, wish) => ({
  str: buyWith(wish.intValue3, role, account!, findSale(wish)).id,
}));

moments.enters.add('orders', enter);
moments.isReady.add('orders', comeBack);

let next = 0;
clocks.add('orders', (now) => {
  if (now < next) return;
  next = now + PATIENCE;
  checkAll();
});

sold.add('spending', (role, { row }, { means, account }) => {
  if (!means) noteSpending(account, row.rmb);
  if (row.gold) addDiamondExperience(role, row.gold);
});
