import { DAY, HOUR } from '../../../src/core/time/time-display.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { expeditions } from '../../tables/expeditions.ts';
import { moments } from '../characters/moments.ts';
import { svrTime } from '../server/clock.ts';
import { endOfDay } from '../server/days.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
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

/** Each evening all are called to the heroic places. After midnight: */
const [FROM, UNTIL] = [13 * HOUR, 15 * HOUR];
/** By order it ends then. */
let orderedEnd = 0;

/** In the server's milliseconds. */
function expeditionEnd(): number {
  const midnight = endOfDay() - DAY;
  const isEvening = svrTime() >= midnight + FROM && svrTime() < midnight + UNTIL;
  return Math.max(orderedEnd, isEvening ? midnight + UNTIL : 0);
}
const expedition = () => ({ intValue: Number(svrTime() < expeditionEnd()), strValue: `${expeditionEnd()}` });

on(MsgId.C2S_1461, expedition);

offers.set('btnJiheyuanzheng', (self, length) => {
  orderedEnd = svrTime() + length;
  self.push(MsgId.S2C_1461, expedition());
});

/** Whom it has called, since the last login. */
const called = new WeakSet<Player>();
const [first] = expeditions;
moments.lives.add('expedition', ({ player, record }) => {
  const isOn = svrTime() < expeditionEnd() && record.lv >= first!.tuijianLvs[0];
  if (!player || called.has(player) === isOn) return;
  if (isOn) called.add(player);
  else called.delete(player);
  player.push(MsgId.S2C_1461, expedition());
});
