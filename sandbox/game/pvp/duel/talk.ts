/*
 * Starts conversations in guild chat when a stage begins or a fight is over. The state of the band
 * or the outcome of the fight selects the cause, and the guild chat does the rest; nothing here
 * waits for it or uses its result.
 */
import type { GuildCause } from '../../../tables/talk.ts';
import { startGuildChat } from '../../social/guilds/gossip.ts';
import { findCharacter, simulatedPlayerOf } from '../../social/people.ts';
import { nameOf } from '../../social/talk/stage.ts';
import type { DuelGuild } from './band.ts';
import { allDuelGuilds } from './bands.ts';
import { type DuelFight, Outcome } from './clashes.ts';
import { Stage, season } from './stages.ts';

const chatInGuild = ({ guild, foe }: DuelGuild, cause: GuildCause): void =>
  void startGuildChat(guild, cause, { words: { foe: foe?.guild.name ?? '' }, isWaiting: true });

/** Lets simulated members chat about the new stage. */
export function chatAboutStage(): void {
  for (const band of allDuelGuilds()) {
    if (season.stage === Stage.SIGN_UP) chatInGuild(band, 'signsUp');
    else if (season.stage === Stage.BATTLE && band.foe) chatInGuild(band, 'fights');
    else if (band.ending) {
      // A draw or a bye brings no talk of victory or defeat, only of the vault.
      if (band.foe && band.ending.type !== Outcome.DRAW)
        chatInGuild(band, band.ending.type === Outcome.WON ? 'wins' : 'loses');
      chatInGuild(band, 'vault');
    }
  }
}

/** Lets simulated members chat about a fight whose result may be known now. */
export function chatAboutFight({ attacker, defender, rounds, outcome }: DuelFight): void {
  // Only a player's attack is praised, and only if every round was won.
  const winner = simulatedPlayerOf(attacker.id) ? undefined : findCharacter(attacker.id);
  if (winner && rounds.every((round) => round.outcome === Outcome.WON))
    void startGuildChat(attacker.band.guild, 'sweeps', { words: { name: nameOf(winner) }, isWaiting: true });
  const finder = simulatedPlayerOf(defender.id);
  // The outcome is seen from the attacker, so LOST means that the defender held out. A simulated
  // defender is passed along as the finder.
  if (finder && outcome === Outcome.LOST) void startGuildChat(defender.band.guild, 'holds', { finder });
}
