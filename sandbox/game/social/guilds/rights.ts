import { purviews } from '../../../tables/guild.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Guild, Member } from './guild.ts';
import { hisGuild, memberOf } from './guilds.ts';

const NOT_YOURS = addReason(11303, "Your guild rank doesn't allow that.");
const ABOVE_YOU = addReason(11304, 'You can only do that to members of a lower rank.');
const NOT_THERE = addReason(11305, 'That player is not in your guild.');

/** Whether somebody's job lets him send a message of that number. */
export const mayDo = (role: Role, deed: number): boolean =>
  !!purviews.get(memberOf(role)?.job ?? 0)?.includes(`${deed}`);

/** The guild in which he may do that. */
export function ruledBy(role: Role, deed: number): Guild {
  const guild = hisGuild(role);
  return mayDo(role, deed) ? guild : refuse(NOT_YOURS);
}

/** Somebody of whom he may decide. */
export function below(role: Role, guild: Guild, id: string): Member {
  const member = guild.members.get(id) ?? refuse(NOT_THERE);
  return member.job > memberOf(role)!.job ? member : refuse(ABOVE_YOU);
}
