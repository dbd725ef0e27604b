import { DAY, HOUR } from '../../../src/core/time/time-display.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { expeditions } from '../../tables/expeditions.ts';
import { characterEvents } from '../characters/events.ts';
import { svrTime } from '../server/clock.ts';
import { endOfDay } from '../server/days.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import type { PlayedCharacter } from '../world/played-characters.ts';

const MINUTE_MS = 60_000;

/** Functions that show the button of an offer or event for some milliseconds, by the button's name. */
export const offerButtons = new Map<string, (self: PlayedCharacter, length: number) => void>();

addWorldCommand(
  'offer',
  'Offer',
  'A button such as btnJiheyuanzheng, and for how many minutes',
  (self, [button = '', minutes]) => offerButtons.get(button)?.(self, (Number(minutes) || 0) * MINUTE_MS),
);

/** Hours after midnight at which the daily event for heroic dungeons begins and ends. */
const [EVENT_START, EVENT_END] = [13 * HOUR, 15 * HOUR];
/** Time at which the event ends if a GM command has started the event; 0 if none has. */
let orderedEnd = 0;

/** Server time in milliseconds at which the running event ends; 0 if none is on. */
function expeditionEnd(): number {
  const midnight = endOfDay() - DAY;
  const isEvening = svrTime() >= midnight + EVENT_START && svrTime() < midnight + EVENT_END;
  return Math.max(orderedEnd, isEvening ? midnight + EVENT_END : 0);
}
const expeditionState = () => ({ intValue: Number(svrTime() < expeditionEnd()), strValue: `${expeditionEnd()}` });

on(MsgId.C2S_1461, expeditionState);

offerButtons.set('btnJiheyuanzheng', (self, length) => {
  orderedEnd = svrTime() + length;
  self.push(MsgId.S2C_1461, expeditionState());
});

/** Players whose client shows the event's button. A new login makes a new `Player`. */
const shownTo = new WeakSet<Player>();
const [first] = expeditions;
characterEvents.ticks.add('expedition', ({ player, record }) => {
  const isOn = svrTime() < expeditionEnd() && record.lv >= first!.tuijianLvs[0];
  if (!player || shownTo.has(player) === isOn) return;
  if (isOn) shownTo.add(player);
  else shownTo.delete(player);
  player.push(MsgId.S2C_1461, expeditionState());
});
