import type { GuildCause } from '../../../tables/talk.ts';
import { gossip } from '../../social/guilds/gossip.ts';
import { personOf, somebody } from '../../social/people.ts';
import { nameOf } from '../../social/talk/stage.ts';
import type { Band } from './band.ts';
import { bands } from './bands.ts';
import { type Clash, Outcome } from './clashes.ts';
import { Stage, season } from './stages.ts';

const talk = ({ guild, foe }: Band, cause: GuildCause): void =>
  void gossip(guild, cause, { words: { foe: foe?.guild.name ?? '' }, isWaiting: true });

/** Another stage has begun. */
export function talkOfStage(): void {
  for (const band of bands()) {
    if (season.stage === Stage.SIGN_UP) talk(band, 'signsUp');
    else if (season.stage === Stage.BATTLE && band.foe) talk(band, 'fights');
    else if (band.ending) {
      if (band.foe && band.ending.type !== Outcome.DRAW)
        talk(band, band.ending.type === Outcome.WON ? 'wins' : 'loses');
      talk(band, 'vault');
    }
  }
}

/** A fight is over, and everybody may know how it has ended. */
export function talkOfFight({ attacker, defender, rounds, outcome }: Clash): void {
  const winner = personOf(attacker.id) ? undefined : somebody(attacker.id);
  if (winner && rounds.every((round) => round.outcome === Outcome.WON))
    void gossip(attacker.band.guild, 'sweeps', { words: { name: nameOf(winner) }, isWaiting: true });
  const finder = personOf(defender.id);
  if (finder && outcome === Outcome.LOST) void gossip(defender.band.guild, 'holds', { finder });
}
