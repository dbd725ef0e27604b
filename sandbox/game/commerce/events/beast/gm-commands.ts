/*
 * Adds a GM command that sets how full every beast is. Without a percentage it first moves the
 * server clock to shortly before the next opening, then settles the periods and sends players the
 * new time.
 */
import { setSvrTime, svrTime } from '../../../server/clock.ts';
import { addGmCommand } from '../../../server/gm-commands.ts';
import { settlePeriods } from '../../../server/periods.ts';
import { players } from '../../../server/player.ts';
import { beasts } from './beast.ts';
import { nextRound } from './rounds.ts';

/** Milliseconds until the beast comes out after the GM command. */
const COMES_OUT_AFTER_MS = 10_000;

const desc = 'How full it is, in percent; without a number it is full, and comes out in ten seconds';
addGmCommand({ cmd: 'beast', name: 'Beast', desc }, ([percent]) => {
  if (!percent) {
    setSvrTime(nextRound(svrTime()).opens - COMES_OUT_AFTER_MS);
    settlePeriods();
    for (const player of players) player.sendTime();
  }
  for (const beast of beasts.values()) {
    beast.live(Date.now());
    // Text that isn't a number becomes NaN, which `|| 0` turns into 0.
    beast.fed = Number(percent ?? 100) || 0;
  }
  return [];
});
