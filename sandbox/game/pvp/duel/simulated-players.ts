import { DAY, MINUTE } from '../../../../src/core/time/time-display.ts';
import { pickRandom } from '../../items/random.ts';
import { svrTime } from '../../server/clock.ts';
import { worldUpdates } from '../../world/world.ts';
import type { DuelGuild } from './duel-guild.ts';
import { allDuelGuilds } from './duel-guilds.ts';
import { fightNextRound, startSimulatedFight } from './simulated-fights.ts';
import { onlinePlayersIn, signUpSimulated } from './simulated-sign-up.ts';
import { Stage, season } from './stages.ts';
import { markChanged } from './updates.ts';

/** Milliseconds between two challenges by simulated players, and between two boxes that they open. */
const ACTION_INTERVAL_MS = { challenge: 2 * MINUTE, box: MINUTE } as const;
/**
 * Milliseconds by which the clock may jump: after a longer jump, the actions of simulated players in between are left
 * out.
 */
const MAX_CATCH_UP_MS = 30 * DAY;

function openBox(band: DuelGuild): void {
  if (!band.vault) return;
  const finders = [...band.entrants.values()].filter(
    ({ isSimulated: isPerson, keys, opened }) => isPerson && opened < keys,
  );
  if (!finders.length) return;
  const finder = pickRandom(finders);
  finder.opened++;
  pickRandom(band.vault.closed).finder = finder.id;
  markChanged(band);
}

function act(time: number, isNow: boolean): void {
  for (const band of allDuelGuilds()) {
    const { foe } = band;
    if (season.stage === Stage.TRUCE) openBox(band);
    else if (foe && band.guild.id < foe.guild.id) {
      const isSeen = isNow && [band, foe].some((one) => onlinePlayersIn(one).length);
      startSimulatedFight(band, foe, isSeen, time);
    }
  }
}

/**
 * Simulates the actions of simulated players up to this time. Only fights that players can watch now are simulated in
 * full.
 */
export function simulateUntil(until = svrTime()): void {
  const end = Math.min(until, season.end);
  if (season.end < svrTime() - MAX_CATCH_UP_MS && !allDuelGuilds().some(({ isRegistered }) => isRegistered)) return;
  if (season.stage === Stage.SIGN_UP) {
    for (const band of allDuelGuilds()) signUpSimulated(band, end);
    season.now = Math.max(season.now, end);
    return;
  }
  const pause = season.stage === Stage.BATTLE ? ACTION_INTERVAL_MS.challenge : ACTION_INTERVAL_MS.box;
  while (season.now + pause <= end) {
    season.now += pause;
    act(season.now, season.now + pause > svrTime());
  }
}

const SECOND = 1000;
let last = 0;
worldUpdates.add('guild duel', (now) => {
  if (now < last + SECOND) return;
  last = now;
  simulateUntil();
  fightNextRound();
});
