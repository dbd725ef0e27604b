import { hash } from '../../../art/draw/random.ts';
import { duelRules } from '../../../tables/guild-duel.ts';
import { svrTime } from '../../server/clock.ts';
import { atEndOf } from '../../server/periods.ts';
import '../../social/guilds/founding.ts';
import { bands } from './bands.ts';
import { autoAssign } from './jobs.ts';
import { match } from './matchups.ts';
import { changed } from './news.ts';
import { live } from './people.ts';
import { isRuledByPlayer } from './recruits.ts';
import { rewardTiers, settle } from './settlement.ts';
import { endOfStage, Stage, season, stageAt, weekdayOf } from './stages.ts';
import { talkOfStage } from './talk.ts';

const MONDAY = 1;

/** A stage is over: all that belongs to it happens first. */
function goOn(end: number): void {
  live(end);
  if (season.stage === Stage.SIGN_UP) {
    for (const band of bands()) if (!isRuledByPlayer(band)) autoAssign(band);
    match();
  } else if (season.stage === Stage.BATTLE) settle();
  else {
    if (weekdayOf(end) === MONDAY) rewardTiers();
    for (const band of bands()) band.beginAnew();
  }
  Object.assign(season, { stage: stageAt(end), begin: end, end: endOfStage(end), now: end });
  changed(...bands());
  talkOfStage();
}

// The server has just started, but people haven't: they have met before, and done all that belongs to this matchup.
for (const band of bands())
  if (band.guild.lv >= duelRules.guildBattleLv) band.points = 10 * (hash(`${band.guild.name} fights`) % 25);
while (season.end <= svrTime()) goOn(season.end);
atEndOf(endOfStage, 'guild duel', goOn);
