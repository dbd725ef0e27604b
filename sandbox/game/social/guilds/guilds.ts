import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { guildLevels } from '../../../tables/guild.ts';
import { attributes } from '../../characters/attributes.ts';
import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';
import { endOfWeek } from '../../server/days.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { ofAccounts, outfitters, personOf } from '../people.ts';
import { Guild, Job, type Member } from './guild.ts';

const HAS_ONE = addReason(11300, 'You are in a guild already.');
const FULL = addReason(11301, 'This guild is full.');
const NONE = addReason(11302, 'You are in no guild.');

/** By their ids. */
export const guilds = new Map<string, Guild>();
/** To which one each character belongs. */
const homes = new Map<string, Guild>();

/** What happens in guilds, for whoever wants to talk about it or to count it. */
export const guildMoments = {
  joins: new Listeners<[guild: Guild, id: string]>(),
  leaves: new Listeners<[guild: Guild, id: string]>(),
  /** Something has changed that its members see, and who has done it. */
  changes: new Listeners<[guild: Guild, doer?: Role]>(),
  /** Somebody would like to join, or doesn't any more. */
  applies: new Listeners<[guild: Guild]>(),
  /** Somebody has another job. */
  appoints: new Listeners<[guild: Guild, member: Member]>(),
  /** Their week is over, and what was given in it still counts. */
  weekEnds: new Listeners<[]>(),
  /** Its members have brought down one of their bosses. */
  bossFalls: new Listeners<[guild: Guild, name: string]>(),
};

export const guildOf = ({ id }: Pick<Role, 'id'>): Guild | undefined => homes.get(id);

export const hisGuild = (role: Role): Guild => guildOf(role) ?? refuse(NONE);

export const memberOf = ({ id }: Pick<Role, 'id'>): Member | undefined => homes.get(id)?.members.get(id);

/** People who live here come into being only when they are needed. */
export function bornRole(id: string): Role | undefined {
  const person = personOf(id);
  if (person) return person.isBorn ? person.role : undefined;
  return ofAccounts().find((role) => role.id === id);
}

/** All see to which guild he belongs. */
export function wearColours(role: Role): void {
  const guild = guildOf(role);
  role.become(
    attributes({
      net_guild_id: guild?.id ?? '',
      net_guild_name: guild?.name ?? '',
      net_guild_job: memberOf(role)?.job ?? 0,
    }),
  );
}
outfitters.push((role) => {
  if (guildOf(role)) wearColours(role);
});

function dress(id: string): void {
  const role = bornRole(id);
  if (role) wearColours(role);
}

let founded = 0;

export function foundGuild(name: string, leaderId: string): Guild {
  const guild = new Guild(`g${++founded}`, name);
  guilds.set(guild.id, guild);
  admit(guild, leaderId, Job.LEADER);
  return guild;
}

/** Nobody is in two guilds, whoever lets him in, and whoever else does at the same time. */
export function admit(guild: Guild, id: string, job: number = Job.MEMBER): void {
  if (homes.has(id)) refuse(HAS_ONE);
  if (guild.isFull) refuse(FULL);
  guild.members.set(id, { id, job, given: 0, week: 0, donations: 0 });
  homes.set(id, guild);
  for (const other of guilds.values()) if (other.applicants.delete(id)) guildMoments.applies.tell(other);
  dress(id);
  guildMoments.joins.tell(guild, id);
  guildMoments.changes.tell(guild);
}

/** Without members a guild is gone. */
export function release(guild: Guild, id: string): void {
  if (!guild.members.delete(id)) return;
  homes.delete(id);
  if (!guild.members.size) guilds.delete(guild.id);
  dress(id);
  guildMoments.leaves.tell(guild, id);
  guildMoments.changes.tell(guild);
}

export function appoint(guild: Guild, member: Member, job: number): void {
  if (job === member.job) return;
  member.job = job;
  dress(member.id);
  guildMoments.appoints.tell(guild, member);
}

/** What he has given, for which he can buy something, and which the others see. */
export function contribute(role: Role, amount: number): void {
  const member = memberOf(role);
  if (!member) return;
  member.given += amount;
  member.week += amount;
  const sum = role.netData.getNumber(NET_ATT.net_guild_gongxian) + amount;
  role.become(attributes({ net_guild_gongxian: sum }));
}

/** A guild's week lasts until Sunday is over. */
export const endOfGuildWeek = (ms: number): number => endOfWeek(ms - DAY) + DAY;

atEndOf(endOfGuildWeek, 'guilds', () => {
  guildMoments.weekEnds.tell();
  for (const { members } of guilds.values())
    for (const member of members.values()) Object.assign(member, { week: 0, donations: 0 });
});

/** Of its funds. */
export function raise(guild: Guild): void {
  guild.money -= guild.level.cost;
  guild.lv = Math.min(guild.lv + 1, guildLevels.size);
}
