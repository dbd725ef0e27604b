/*
 * Starts guild chats about the course of a duel: one function goes through all guilds when the
 * stage changes, the other handles a single fight. The chats are started without waiting for them
 * to finish.
 */
import type { GuildCause } from '../../../tables/talk.ts';
import { startGuildChat } from '../../social/guilds/guild-chat.ts';
import { findCharacter, simulatedPlayerOf } from '../../social/simulated-players.ts';
import { nameOf } from '../../social/talk/play-scene.ts';
import type { DuelGuild } from './duel-guild.ts';
import { allDuelGuilds } from './duel-guilds.ts';
import { type DuelFight, Outcome } from './rounds.ts';
import { Stage, season } from './stages.ts';

const chatInGuild = ({ guild, foe }: DuelGuild, cause: GuildCause): void =>
  void startGuildChat(guild, cause, { words: { foe: foe?.guild.name ?? '' }, isWaiting: true });

/** Lets simulated members chat about the new stage. */
export function chatAboutStage(): void {
  for (const band of allDuelGuilds()) {
    if (season.stage === Stage.SIGN_UP) chatInGuild(band, 'signsUp');
    else if (season.stage === Stage.BATTLE && band.foe) chatInGuild(band, 'fights');
    else if (band.ending) {
      // After a draw, or without a foe, a guild talks only about the vault. After a win or a loss
      // it talks about both.
      if (band.foe && band.ending.type !== Outcome.DRAW)
        chatInGuild(band, band.ending.type === Outcome.WON ? 'wins' : 'loses');
      chatInGuild(band, 'vault');
    }
  }
}

/** Lets simulated members chat about a fight whose result may be known now. */
export function chatAboutFight({ attacker, defender, rounds, outcome }: DuelFight): void {
  // This is the attacker, if a real player, whatever the outcome. The sweep is announced only if
  // each round was won.
  const winner = simulatedPlayerOf(attacker.id) ? undefined : findCharacter(attacker.id);
  if (winner && rounds.every((round) => round.outcome === Outcome.WON))
    void startGuildChat(attacker.band.guild, 'sweeps', { words: { name: nameOf(winner) }, isWaiting: true });
  const finder = simulatedPlayerOf(defender.id);
  // A draw isn't enough: the simulated defender's guild chats only if the attacker lost.
  if (finder && outcome === Outcome.LOST) void startGuildChat(defender.band.guild, 'holds', { finder });
}
