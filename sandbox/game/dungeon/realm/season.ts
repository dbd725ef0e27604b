import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { seasons } from '../../../tables/dungeons/seasons.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek, weekOf } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { addOrder } from '../../server/orders.ts';

const WEEKS = 4;
const WEEK = 7 * DAY;

/** By how many seasons an order has put them forward. */
let ahead = 0;

/** Of the rules that hold in the realm's challenges, from 1 on. They take turns. */
export const seasonNumber = (ms = svrTime()): number => ((Math.floor(weekOf(ms) / WEEKS) + ahead) % seasons.length) + 1;

/** When the season ends in which a moment lies, with its fourth week. */
export const endOfSeason = (ms = svrTime()): number => endOfWeek(ms) + (WEEKS - 1 - (weekOf(ms) % WEEKS)) * WEEK;

const describe = () => ({ intValue: seasonNumber(), strValue: `${endOfSeason() - svrTime()}` });

on(MsgId.C2S_803, describe);

addOrder(
  { cmd: 'season', name: 'Season', desc: 'Of the realm: 1 or 2. It changes the rules of its challenges' },
  ([n]) => {
    const wanted = Number(n);
    if (wanted >= 1 && wanted <= seasons.length) ahead += wanted - seasonNumber() + seasons.length;
    return [{ id: MsgId.S2C_803, body: describe() }];
  },
);
