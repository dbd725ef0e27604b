import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { guildLevels } from '../../../tables/guild.ts';
import { attributes } from '../../characters/attributes.ts';
import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';
import { endOfWeek } from '../../server/days.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { accountCharacters, characterSetups, simulatedPlayerOf } from '../simulated-players.ts';
import { Guild, Job, type Member } from './guild.ts';

const HAS_ONE = addReason(11300, 'You are in a guild already.');
const FULL = addReason(11301, 'This guild is full.');
const NONE = addReason(11302, 'You are in no guild.');

/** All guilds by their ids. */
export const guilds = new Map<string, Guild>();
/** Guild of each character, by the character's id. */
const guildByMember = new Map<string, Guild>();

/** Events in guilds, with listeners from other modules. */
export const guildMoments = {
  joins: new Listeners<[guild: Guild, id: string]>(),
  leaves: new Listeners<[guild: Guild, id: string]>(),
  /** Change that members can see. `doer`: the character who has made the change. */
  changes: new Listeners<[guild: Guild, doer?: Role]>(),
  /** New or withdrawn application. */
  applies: new Listeners<[guild: Guild]>(),
  /** Change of a member's rank. */
  appoints: new Listeners<[guild: Guild, member: Member]>(),
  /** End of the guild week. The week's contributions are still there. */
  weekEnds: new Listeners<[]>(),
  /** Victory over one of the guild's bosses. */
  bossFalls: new Listeners<[guild: Guild, name: string]>(),
};

export const guildOf = ({ id }: Pick<Role, 'id'>): Guild | undefined => guildByMember.get(id);

export const requireGuild = (role: Role): Guild => guildOf(role) ?? refuse(NONE);

export const memberOf = ({ id }: Pick<Role, 'id'>): Member | undefined => guildByMember.get(id)?.members.get(id);

/**
 * Returns the character with this id, if it exists already. Characters of simulated players are only created when they
 * are needed.
 */
export function existingRole(id: string): Role | undefined {
  const person = simulatedPlayerOf(id);
  if (person) return person.isCreated ? person.role : undefined;
  return accountCharacters().find((role) => role.id === id);
}

/** Updates the character's guild attributes, which other players see. */
export function updateGuildAttributes(role: Role): void {
  const guild = guildOf(role);
  role.setAttributes(
    attributes({
      net_guild_id: guild?.id ?? '',
      net_guild_name: guild?.name ?? '',
      net_guild_job: memberOf(role)?.job ?? 0,
    }),
  );
}
characterSetups.push((role) => {
  if (guildOf(role)) updateGuildAttributes(role);
});

function updateMember(id: string): void {
  const role = existingRole(id);
  if (role) updateGuildAttributes(role);
}

let guildCount = 0;

export function foundGuild(name: string, leaderId: string): Guild {
  const guild = new Guild(`g${++guildCount}`, name);
  guilds.set(guild.id, guild);
  addMember(guild, leaderId, Job.LEADER);
  return guild;
}

/** Adds a member. Throws a refusal if the character has a guild already, or if this guild is full. */
export function addMember(guild: Guild, id: string, job: number = Job.MEMBER): void {
  if (guildByMember.has(id)) refuse(HAS_ONE);
  if (guild.isFull) refuse(FULL);
  guild.members.set(id, { id, job, given: 0, week: 0, donations: 0 });
  guildByMember.set(id, guild);
  for (const other of guilds.values()) if (other.applicants.delete(id)) guildMoments.applies.tell(other);
  updateMember(id);
  guildMoments.joins.tell(guild, id);
  guildMoments.changes.tell(guild);
}

/** Removes a member. A guild without members is deleted. */
export function removeMember(guild: Guild, id: string): void {
  if (!guild.members.delete(id)) return;
  guildByMember.delete(id);
  if (!guild.members.size) guilds.delete(guild.id);
  updateMember(id);
  guildMoments.leaves.tell(guild, id);
  guildMoments.changes.tell(guild);
}

export function setRank(guild: Guild, member: Member, job: number): void {
  if (job === member.job) return;
  member.job = job;
  updateMember(member.id);
  guildMoments.appoints.tell(guild, member);
}

/** Adds to a member's contribution, and to the contribution points that the member can spend. */
export function addContribution(role: Role, amount: number): void {
  const member = memberOf(role);
  if (!member) return;
  member.given += amount;
  member.week += amount;
  const sum = role.netData.getNumber(NET_ATT.net_guild_gongxian) + amount;
  role.setAttributes(attributes({ net_guild_gongxian: sum }));
}

/** Returns the end of the guild week. It ends one day later than the usual week, after Sunday. */
export const endOfGuildWeek = (ms: number): number => endOfWeek(ms - DAY) + DAY;

atEndOf(endOfGuildWeek, 'guilds', () => {
  guildMoments.weekEnds.tell();
  for (const { members } of guilds.values())
    for (const member of members.values()) Object.assign(member, { week: 0, donations: 0 });
});

/** Raises a guild's level and takes the price from the guild's funds. Doesn't check whether the funds are enough. */
export function payAndRaiseLevel(guild: Guild): void {
  guild.money -= guild.level.cost;
  guild.lv = Math.min(guild.lv + 1, guildLevels.size);
}
