import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { gameDayOf } from '../../../../src/core/time/game-day.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { guildRules } from '../../../tables/guild.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { SERVER_OPENED_AT, svrTime } from '../../server/clock.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { findCharacter } from '../simulated-players.ts';
import { nameOf } from '../talk/play-scene.ts';
import { type Guild, GuildEvent, Job } from './guild.ts';
import {
  addMember,
  foundGuild,
  guildMoments,
  guildOf,
  guilds,
  memberOf,
  removeMember,
  requireGuild,
  setRank,
} from './guilds.ts';

const UNKNOWN = addReason(11306, 'There is no such guild any more.');
const HAS_ONE = addReason(11307, 'You are in a guild already.');
const TOO_EARLY = addReason(11308, 'That guild asks for a higher level.');
const WAITING = addReason(
  11309,
  `You have to wait ${guildRules.exitApplyHours.split(',').at(-1)} hours after leaving a guild.`,
);
const FULL = addReason(11310, 'This guild is full.');
const NOT_INVITED = addReason(11311, 'That invitation is no longer there.');
const BAD_NAME = addReason(11312, 'Guild names have 3 to 16 letters or spaces.');
const TAKEN = addReason(11313, 'There is a guild with that name already.');
const NOT_ALONE = addReason(11314, 'Make somebody else the leader before you leave.');
const LEVEL = addReason(11315, 'Your level is too low to create a guild.');
const NOT_FREE = addReason(11316, 'That player is in a guild already.');

export const findGuild = (id: string): Guild => guilds.get(id) ?? refuse(UNKNOWN);

/** Time from which a character who has left a guild can join a guild again. */
const canJoinAt = new WeakMap<Role, number>();

export const endWait = (role: Role): void => void canJoinAt.delete(role);

/** Characters who have sent invitations, by the id of the invited character and then by the guild's id. */
export const invitations = new Map<string, Map<string, Role>>();
guildMoments.joins.add('invitations', (_guild, id) => void invitations.delete(id));

function requireNoGuild(role: Role): void {
  if (guildOf(role)) refuse(HAS_ONE);
  if ((canJoinAt.get(role) ?? 0) > svrTime()) refuse(WAITING);
}

function requireCanJoin(role: Role, guild: Guild): void {
  requireNoGuild(role);
  if (role.record.lv < guild.limitLv) refuse(TOO_EARLY);
  if (guild.isFull) refuse(FULL);
}

/** Sends an applicant the decision, after the answer to the current request. */
function sendDecision(role: Role, guild: Guild, isRefused: boolean): void {
  queueMicrotask(() => role.player?.push(MsgId.S2C_252, { intValue: Number(isRefused), strValue: guild.id }));
}

function joinGuild(role: Role, guild: Guild): void {
  addMember(guild, role.id);
  guild.addLogEntry(GuildEvent.JOINED, nameOf(role));
  sendDecision(role, guild, false);
}

/** Joins a guild that accepts everybody, or applies to join any other guild. */
export function joinOrApply(role: Role, guild: Guild): void {
  requireCanJoin(role, guild);
  if (guild.isAutomatic) joinGuild(role, guild);
  else {
    guild.applicants.add(role.id);
    guildMoments.applies.tell(guild);
  }
}

/**
 * Accepts applicants as long as the guild has room. Applicants who have found another guild or were deleted are
 * skipped.
 */
export function acceptApplicants(guild: Guild, ids: readonly string[]): void {
  const known = ids.filter((id) => guild.applicants.has(id));
  const places = guild.level.maxCount - guild.members.size;
  for (const id of known.slice(0, places)) {
    guild.applicants.delete(id);
    const role = findCharacter(id);
    if (role && !guildOf(role)) joinGuild(role, guild);
  }
  guildMoments.applies.tell(guild);
  if (known.length > places) refuse(FULL);
}

export function rejectApplicants(guild: Guild, ids: readonly string[]): void {
  for (const id of ids) {
    const role = guild.applicants.delete(id) ? findCharacter(id) : undefined;
    if (role) sendDecision(role, guild, true);
  }
  guildMoments.applies.tell(guild);
}

export function inviteToGuild(guild: Guild, inviter: Role, role: Role): void {
  if (guildOf(role)) refuse(NOT_FREE);
  const own = invitations.get(role.id) ?? new Map<string, Role>();
  invitations.set(role.id, own.set(guild.id, inviter));
}

/** Accepts or declines an invitation. The character still needs the level that the guild requires. */
export function answerInvitation(role: Role, guild: Guild, accepts: boolean): void {
  const own = invitations.get(role.id);
  if (!own?.has(guild.id)) refuse(NOT_INVITED);
  if (accepts) {
    requireCanJoin(role, guild);
    joinGuild(role, guild);
  } else own.delete(guild.id);
}

const GUILD_NAME = /^(?=.{3,16}$)[\p{L}\p{M}]+( [\p{L}\p{M}]+)*$/u;
const normalizeName = (name: string) => name.toLowerCase();

export function foundByPlayer(role: Role, name: string): void {
  requireNoGuild(role);
  if (role.record.lv < Number(guildRules.createLevel)) refuse(LEVEL);
  if (!GUILD_NAME.test(name)) refuse(BAD_NAME);
  if ([...guilds.values()].some((guild) => normalizeName(guild.name) === normalizeName(name))) refuse(TAKEN);
  const [currency = '', count] = guildRules.createCost.split(',');
  bagsOf(role).change((draft) => draft.spend(role, currency, Number(count)));
  const guild = foundGuild(name, role.id);
  guild.addLogEntry(GuildEvent.FOUNDED, nameOf(role), name);
  sendDecision(role, guild, false);
}

/**
 * Returns the hours after which a character who leaves the guild now can join another one. After the first time there
 * is no wait.
 */
function hoursToWait(role: Role): number {
  const [day, hours = ''] = guildRules.exitApplyHours.split('#');
  const [before, after] = hours.split(',').map(Number);
  if (!role.netData.getNumber(NET_ATT.net_guild_exit)) return 0;
  return (gameDayOf(svrTime()) - gameDayOf(SERVER_OPENED_AT) + 1 < Number(day) ? before : after) ?? 0;
}

export function leaveGuild(role: Role): void {
  const guild = requireGuild(role);
  if (memberOf(role)!.job === Job.LEADER && guild.members.size > 1) refuse(NOT_ALONE);
  guild.addLogEntry(GuildEvent.LEFT, nameOf(role));
  removeMember(guild, role.id);
  canJoinAt.set(role, svrTime() + hoursToWait(role) * HOUR);
  role.setAttributes(attributes({ net_guild_exit: role.netData.getNumber(NET_ATT.net_guild_exit) + 1 }));
}

/** Removes a deleted character from the guild. If this was the leader, the member with the next rank becomes leader. */
export function removeDeletedCharacter(role: Role): void {
  const guild = guildOf(role);
  for (const other of guilds.values()) if (other.applicants.delete(role.id)) guildMoments.applies.tell(other);
  if (!guild) return;
  const wasLeader = memberOf(role)!.job === Job.LEADER;
  guild.addLogEntry(GuildEvent.LEFT, nameOf(role));
  removeMember(guild, role.id);
  const [next] = [...guild.members.values()].sort((one, other) => one.job - other.job || other.given - one.given);
  if (wasLeader && next) setRank(guild, next, Job.LEADER);
}
