import { DAY, MINUTE } from '../../../../src/core/time/time-display.ts';
import { pick } from '../../items/luck.ts';
import { svrTime } from '../../server/clock.ts';
import { clocks } from '../../world/world.ts';
import type { Band } from './band.ts';
import { bands } from './bands.ts';
import { changed } from './news.ts';
import { gather, playersIn } from './recruits.ts';
import { attack, fightOn } from './sparring.ts';
import { Stage, season } from './stages.ts';

/** Milliseconds from one challenge in a battle to the next, and from one box to the next. */
const PAUSE = { challenge: 2 * MINUTE, box: MINUTE } as const;
/** When the clock jumps far, nobody asks what guilds have done so long ago: they haven't even signed up then. */
const MEMORY = 30 * DAY;

function openBox(band: Band): void {
  if (!band.vault) return;
  const finders = [...band.entrants.values()].filter(({ isPerson, keys, opened }) => isPerson && opened < keys);
  if (!finders.length) return;
  const finder = pick(finders);
  finder.opened++;
  pick(band.vault.closed).finder = finder.id;
  changed(band);
}

function step(time: number, isNow: boolean): void {
  for (const band of bands()) {
    const { foe } = band;
    if (season.stage === Stage.TRUCE) openBox(band);
    else if (foe && band.guild.id < foe.guild.id) {
      const isSeen = isNow && [band, foe].some((one) => playersIn(one).length);
      attack(band, foe, isSeen, time);
    }
  }
}

/** All that people have done until then. Only what happens now is worth a real fight. */
export function live(until = svrTime()): void {
  const end = Math.min(until, season.end);
  if (season.end < svrTime() - MEMORY && !bands().some(({ isRegistered }) => isRegistered)) return;
  if (season.stage === Stage.SIGN_UP) {
    for (const band of bands()) gather(band, end);
    season.now = Math.max(season.now, end);
    return;
  }
  const pause = season.stage === Stage.BATTLE ? PAUSE.challenge : PAUSE.box;
  while (season.now + pause <= end) {
    season.now += pause;
    step(season.now, season.now + pause > svrTime());
  }
}

const SECOND = 1000;
let last = 0;
clocks.add('guild duel', (now) => {
  if (now < last + SECOND) return;
  last = now;
  live();
  fightOn();
});
