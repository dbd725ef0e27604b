/*
 * Drives the duel from stage to stage. Loading it gives guilds of a sufficient level their first
 * points, catches up on the stages that have ended, and then registers beginNextStage for later
 * ends. That function closes the old stage and moves the shared season on to the next one.
 */
import { hash } from '../../../art/draw/random.ts';
import { duelRules } from '../../../tables/guild-duel.ts';
import { svrTime } from '../../server/clock.ts';
import { atEndOf } from '../../server/periods.ts';
import '../../social/guilds/simulated-guilds.ts';
import { chatAboutStage } from './chat.ts';
import { allDuelGuilds } from './duel-guilds.ts';
import { finishBattle, rewardTiers } from './finish-battle.ts';
import { autoAssign } from './jobs.ts';
import { pairGuilds } from './matchups.ts';
import { simulateUntil } from './simulated-players.ts';
import { isLedByPlayer } from './simulated-sign-up.ts';
import { endOfStage, Stage, season, stageAt, weekdayOf } from './stages.ts';
import { markChanged } from './updates.ts';

const MONDAY = 1;

function beginNextStage(end: number): void {
  // What players still do in the old stage has to happen first, while season describes that stage.
  simulateUntil(end);
  if (season.stage === Stage.SIGN_UP) {
    for (const band of allDuelGuilds()) if (!isLedByPlayer(band)) autoAssign(band);
    pairGuilds();
  } else if (season.stage === Stage.BATTLE) finishBattle();
  else {
    // Tiers are rewarded before the reset below, and only when a truce ends on a Monday.
    if (weekdayOf(end) === MONDAY) rewardTiers();
    for (const band of allDuelGuilds()) band.reset();
  }
  // The end of one stage is the beginning of the next. The season changes only now because the
  // branches above depend on the old stage.
  Object.assign(season, { stage: stageAt(end), begin: end, end: endOfStage(end), now: end });
  markChanged(...allDuelGuilds());
  chatAboutStage();
}

// When the server starts, guilds already have points, and this week's stages up to now are simulated.
for (const band of allDuelGuilds())
  if (band.guild.lv >= duelRules.guildBattleLv) band.points = 10 * (hash(`${band.guild.name} fights`) % 25);
// Each pass moves season.end forward, until the stage that contains the present is reached. The
// points are set before, as pairGuilds matches guilds by them.
while (season.end <= svrTime()) beginNextStage(season.end);
atEndOf(endOfStage, 'guild duel', beginNextStage);
