import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { seasons } from '../../../tables/dungeons/seasons.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek, weekOf } from '../../server/days.ts';
import { addGmCommand } from '../../server/gm-commands.ts';
import { on } from '../../server/handlers.ts';

const WEEKS_PER_SEASON = 4;
const WEEK = 7 * DAY;

/** Number of seasons that GM commands have skipped. */
let skippedSeasons = 0;

/** Number of the season at a time, beginning with 1. The season decides which rules apply to the realm's challenges. */
export const seasonNumber = (ms = svrTime()): number =>
  ((Math.floor(weekOf(ms) / WEEKS_PER_SEASON) + skippedSeasons) % seasons.length) + 1;

/** End of the season at a time. A season ends with its fourth week. */
export const endOfSeason = (ms = svrTime()): number =>
  endOfWeek(ms) + (WEEKS_PER_SEASON - 1 - (weekOf(ms) % WEEKS_PER_SEASON)) * WEEK;

const describe = () => ({ intValue: seasonNumber(), strValue: `${endOfSeason() - svrTime()}` });

on(MsgId.C2S_803, describe);

addGmCommand(
  { cmd: 'season', name: 'Season', desc: 'Of the realm: 1 or 2. It changes the rules of its challenges' },
  ([n]) => {
    const wanted = Number(n);
    if (wanted >= 1 && wanted <= seasons.length) skippedSeasons += wanted - seasonNumber() + seasons.length;
    return [{ id: MsgId.S2C_803, body: describe() }];
  },
);
