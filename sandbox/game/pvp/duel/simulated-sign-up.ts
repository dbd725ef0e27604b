import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Role } from '../../characters/role.ts';
import { shuffled } from '../../items/random.ts';
import { playersOf } from '../../social/guilds/guild-chat.ts';
import { offlineMs } from '../../social/guilds/presence.ts';
import { isOnline, simulatedPlayerOf } from '../../social/simulated-players.ts';
import type { DuelGuild } from './duel-guild.ts';
import { isOfficer, register, signUp, signUpRefusal } from './sign-up.ts';
import { season } from './stages.ts';

/**
 * Milliseconds until simulated officers register their guild, counted from the beginning of the sign-up or from the
 * moment a player goes offline; and milliseconds until half of the members have signed up.
 */
const REGISTER_AFTER_MS = MINUTE;
const HALF_SIGNED_UP_MS = 2 * MINUTE;

export const onlinePlayersIn = ({ guild }: DuelGuild): Role[] => playersOf(guild).filter(isOnline);

/**
 * Whether a real player is the leader or an officer of the guild. Then simulated officers do nothing, even if the
 * player's connection is lost for a moment.
 */
export const isLedByPlayer = ({ guild }: DuelGuild): boolean =>
  playersOf(guild).some((role) => isOfficer(role) && offlineMs(role.id) < REGISTER_AFTER_MS);

function planSignUps(band: DuelGuild): void {
  const from = band.registeredAt!;
  const members = shuffled([...band.guild.members.keys()].filter(simulatedPlayerOf));
  const rest = season.end - from - HALF_SIGNED_UP_MS;
  for (const [i, id] of members.entries()) {
    const isEager = i < members.length / 2;
    band.signUpTimes.set(
      id,
      from + (isEager ? Math.random() * HALF_SIGNED_UP_MS : HALF_SIGNED_UP_MS + Math.random() * Math.max(0, rest)),
    );
  }
}

/** Lets simulated officers register the guild, and simulated members sign up at their planned times. */
export function signUpSimulated(band: DuelGuild, now: number): void {
  if (!band.isRegistered) {
    // Time at which the guild should have been registered, which may be hours ago.
    const time = Math.max(season.begin + REGISTER_AFTER_MS, season.now);
    if (now < time || isLedByPlayer(band) || signUpRefusal(band)) return;
    register(band, time);
  }
  if (!band.signUpTimes.size) planSignUps(band);
  for (const [id, time] of band.signUpTimes)
    if (time <= now && !band.entrants.has(id) && band.guild.members.has(id)) signUp(band, id);
}
