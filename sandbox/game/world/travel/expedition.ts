/*
 * Tells clients whether the expedition is open and when it ends.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { addOrder } from '../../server/orders.ts';

/** In the server's milliseconds. */
let end = 0;

const state = () => ({ intValue: Number(svrTime() < end), strValue: `${end}` });

on(MsgId.C2S_1461, state);

addOrder({ cmd: 'expedition', name: 'Expedition', desc: 'For how many minutes it is open' }, ([minutes]) => {
  // "5" closes it 300,000 milliseconds from now; without a number it ends at once, because `state`
  // compares strictly.
  end = svrTime() + (Number(minutes) || 0) * 60_000;
  return [{ id: MsgId.S2C_1461, body: state() }];
});
