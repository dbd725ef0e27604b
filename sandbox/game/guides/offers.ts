import { MsgId } from '../../../src/net/message-proto.ts';
import { svrTime } from '../server/clock.ts';
import { on } from '../server/handlers.ts';
import { addTryout } from '../world/tryouts.ts';
import type { Visitor } from '../world/visitors.ts';

const MINUTE = 60_000;

/** Makes the button of an offer or an event show for so many milliseconds: by the button's name. */
export const offers = new Map<string, (self: Visitor, length: number) => void>();

addTryout(
  'offer',
  'Offer',
  'A button such as btnJiheyuanzheng, and for how many minutes',
  (self, [button = '', minutes]) => offers.get(button)?.(self, (Number(minutes) || 0) * MINUTE),
);

/** In the server's milliseconds. */
let expeditionEnd = 0;
const expedition = () => ({ intValue: Number(svrTime() < expeditionEnd), strValue: `${expeditionEnd}` });

on(MsgId.C2S_1461, expedition);

offers.set('btnJiheyuanzheng', (self, length) => {
  expeditionEnd = svrTime() + length;
  self.push(MsgId.S2C_1461, expedition());
});
