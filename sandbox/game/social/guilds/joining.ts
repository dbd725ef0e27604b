import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { gameDayOf } from '../../../../src/core/time/game-day.ts';
import { HOUR } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { guildRules } from '../../../tables/guild.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { OPENED, svrTime } from '../../server/clock.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { somebody } from '../people.ts';
import { nameOf } from '../talk/stage.ts';
import { Event, type Guild, Job } from './guild.ts';
import { admit, appoint, foundGuild, guildMoments, guildOf, guilds, hisGuild, memberOf, release } from './guilds.ts';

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

/** When each of them may join another one. */
const waits = new WeakMap<Role, number>();

export const pardon = (role: Role): void => void waits.delete(role);

/** Who has invited somebody, by his id and that of the guild. */
export const invitations = new Map<string, Map<string, Role>>();
guildMoments.joins.add('invitations', (_guild, id) => void invitations.delete(id));

function checkFree(role: Role): void {
  if (guildOf(role)) refuse(HAS_ONE);
  if ((waits.get(role) ?? 0) > svrTime()) refuse(WAITING);
}

function checkJoining(role: Role, guild: Guild): void {
  checkFree(role);
  if (role.record.lv < guild.limitLv) refuse(TOO_EARLY);
  if (guild.isFull) refuse(FULL);
}

/** He hears of it after the answer that he may be waiting for. */
function tellDecision(role: Role, guild: Guild, isRefused: boolean): void {
  queueMicrotask(() => role.player?.push(MsgId.S2C_252, { intValue: Number(isRefused), strValue: guild.id }));
}

function enter(role: Role, guild: Guild): void {
  admit(guild, role.id);
  guild.write(Event.JOINED, nameOf(role));
  tellDecision(role, guild, false);
}

/** He is in at once where nobody wants to be asked. */
export function join(role: Role, guild: Guild): void {
  checkJoining(role, guild);
  if (guild.isAutomatic) enter(role, guild);
  else {
    guild.applicants.add(role.id);
    guildMoments.applies.tell(guild);
  }
}

/** Whoever has found another guild meanwhile, or is no longer there, is passed over. Where no place is left, they wait. */
export function approve(guild: Guild, ids: readonly string[]): void {
  const known = ids.filter((id) => guild.applicants.has(id));
  const places = guild.level.maxCount - guild.members.size;
  for (const id of known.slice(0, places)) {
    guild.applicants.delete(id);
    const role = somebody(id);
    if (role && !guildOf(role)) enter(role, guild);
  }
  guildMoments.applies.tell(guild);
  if (known.length > places) refuse(FULL);
}

export function reject(guild: Guild, ids: readonly string[]): void {
  for (const id of ids) {
    const role = guild.applicants.delete(id) ? somebody(id) : undefined;
    if (role) tellDecision(role, guild, true);
  }
  guildMoments.applies.tell(guild);
}

export function invite(guild: Guild, inviter: Role, role: Role): void {
  if (guildOf(role)) refuse(NOT_FREE);
  const own = invitations.get(role.id) ?? new Map<string, Role>();
  invitations.set(role.id, own.set(guild.id, inviter));
}

/** An invitation opens the door to whoever has the level for it. */
export function answerInvitation(role: Role, guild: Guild, accepts: boolean): void {
  const own = invitations.get(role.id);
  if (!own?.has(guild.id)) refuse(NOT_INVITED);
  if (accepts) {
    checkJoining(role, guild);
    enter(role, guild);
  } else own.delete(guild.id);
}

const NAME = /^(?=.{3,16}$)[\p{L}\p{M}]+( [\p{L}\p{M}]+)*$/u;
const sameName = (name: string) => name.toLowerCase();

export function found(role: Role, name: string): void {
  checkFree(role);
  if (role.record.lv < Number(guildRules.createLevel)) refuse(LEVEL);
  if (!NAME.test(name)) refuse(BAD_NAME);
  if ([...guilds.values()].some((guild) => sameName(guild.name) === sameName(name))) refuse(TAKEN);
  const [currency = '', count] = guildRules.createCost.split(',');
  bagsOf(role).change((draft) => draft.spend(role, currency, Number(count)));
  const guild = foundGuild(name, role.id);
  guild.write(Event.FOUNDED, nameOf(role), name);
  tellDecision(role, guild, false);
}

/** Hours that somebody waits who leaves now. The first time costs him none. */
function hoursToWait(role: Role): number {
  const [day, hours = ''] = guildRules.exitApplyHours.split('#');
  const [before, after] = hours.split(',').map(Number);
  if (!role.netData.getNumber(NET_ATT.net_guild_exit)) return 0;
  return (gameDayOf(svrTime()) - gameDayOf(OPENED) + 1 < Number(day) ? before : after) ?? 0;
}

export function leave(role: Role): void {
  const guild = hisGuild(role);
  if (memberOf(role)!.job === Job.LEADER && guild.members.size > 1) refuse(NOT_ALONE);
  guild.write(Event.LEFT, nameOf(role));
  release(guild, role.id);
  waits.set(role, svrTime() + hoursToWait(role) * HOUR);
  role.become(attributes({ net_guild_exit: role.netData.getNumber(NET_ATT.net_guild_exit) + 1 }));
}

/** His character is no more: nobody waits for him, and whom he has led is led by the next of them. */
export function vanish(role: Role): void {
  const guild = guildOf(role);
  for (const other of guilds.values()) if (other.applicants.delete(role.id)) guildMoments.applies.tell(other);
  if (!guild) return;
  const wasLeader = memberOf(role)!.job === Job.LEADER;
  guild.write(Event.LEFT, nameOf(role));
  release(guild, role.id);
  const [next] = [...guild.members.values()].sort((one, other) => one.job - other.job || other.given - one.given);
  if (wasLeader && next) appoint(guild, next, Job.LEADER);
}
