/*
 * Decides who may enter a duel and records it. The functions for players check the stage, rights
 * and earlier entries, and refuse with a code that stands for a message. They then call register
 * and signUp, which check nothing themselves and only change the band and mark it as changed.
 * Simulated members use these two directly, with the same test of level and active members for the
 * guild.
 */
import { DAY } from '../../../../src/core/time/time-display.ts';
import { duelRules } from '../../../tables/guild-duel.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { Job } from '../../social/guilds/guild.ts';
import { memberOf } from '../../social/guilds/guilds.ts';
import { offlineMs } from '../../social/guilds/presence.ts';
import { type DuelGuild, Entrant } from './duel-guild.ts';
import { ownDuelGuild } from './duel-guilds.ts';
import { Stage, season } from './stages.ts';
import { markChanged } from './updates.ts';

const { guildBattleLv, guildBattlePlayers } = duelRules;
const TOO_LATE = addReason(12000, 'You are too late. Guilds sign up on Mondays and Thursdays.');
const NOT_YOURS = addReason(12001, 'Only the leader and the officers register the guild.');
const TOO_LOW = addReason(12002, `Your guild needs level ${guildBattleLv} for that.`);
const TOO_FEW = addReason(
  12003,
  `Your guild needs ${guildBattlePlayers} members who were active in the last three days.`,
);
const TWICE = addReason(12004, 'Your guild is registered already.');
const NOT_REGISTERED = addReason(12005, 'Your guild is not registered yet.');
const SIGNED_UP = addReason(12006, 'You have signed up already.');

/** Milliseconds offline after which a member doesn't count as active. */
const INACTIVE_AFTER_MS = 3 * DAY;

/**
 * Counts all members of the guild, whether or not they have signed up. Someone offline for exactly
 * three days no longer counts.
 */
export const activeMemberCount = ({ guild }: DuelGuild): number =>
  [...guild.members.keys()].filter((id) => offlineMs(id) < INACTIVE_AFTER_MS).length;

/** Code of the reason why a guild can't take part; 0 if it can. */
export function signUpRefusal(band: DuelGuild): number {
  if (band.guild.lv < guildBattleLv) return TOO_LOW;
  return activeMemberCount(band) < guildBattlePlayers ? TOO_FEW : 0;
}

/**
 * The time can lie in the past, when simulated officers catch up on a registration. Their members'
 * sign-up times are planned from it.
 */
export function register(band: DuelGuild, time = svrTime()): void {
  band.registeredAt = time;
  markChanged(band);
}

/**
 * A second call for the same id would replace the entrant with a new one, so callers first check
 * that the id is absent.
 */
export function signUp(band: DuelGuild, id: string): void {
  band.entrants.set(id, new Entrant(id, band));
  markChanged(band);
}

/**
 * Lower job numbers rank higher, so the leader is included. The role must belong to a guild.
 */
export const isOfficer = (role: Role): boolean => memberOf(role)!.job <= Job.OFFICER;

/**
 * The checks have no return of their own and count on refuse to leave the function. The guild's
 * level and activity come last, after stage, rights and repetition.
 */
export function registerByOfficer(role: Role): void {
  const band = ownDuelGuild(role);
  if (season.stage !== Stage.SIGN_UP) refuse(TOO_LATE);
  if (!isOfficer(role)) refuse(NOT_YOURS);
  if (band.isRegistered) refuse(TWICE);
  const reason = signUpRefusal(band);
  if (reason) refuse(reason);
  register(band);
}

/**
 * Any member may do this, without a rank in the guild, but only once the guild is registered.
 */
export function signUpMember(role: Role): void {
  const band = ownDuelGuild(role);
  if (season.stage !== Stage.SIGN_UP) refuse(TOO_LATE);
  if (!band.isRegistered) refuse(NOT_REGISTERED);
  if (band.entrants.has(role.id)) refuse(SIGNED_UP);
  signUp(band, role.id);
}
