import { purviews } from '../../../tables/guild.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Guild, Member } from './guild.ts';
import { memberOf, requireGuild } from './guilds.ts';

const NOT_YOURS = addReason(11303, "Your guild rank doesn't allow that.");
const ABOVE_YOU = addReason(11304, 'You can only do that to members of a lower rank.');
const NOT_THERE = addReason(11305, 'That player is not in your guild.');

/** Whether the character's guild rank allows a request. `deed`: the number of the request's message. */
export const hasRight = (role: Role, deed: number): boolean =>
  !!purviews.get(memberOf(role)?.job ?? 0)?.includes(`${deed}`);

/** Returns the character's guild, or throws a refusal if the character's rank doesn't allow this request. */
export function requireRight(role: Role, deed: number): Guild {
  const guild = requireGuild(role);
  return hasRight(role, deed) ? guild : refuse(NOT_YOURS);
}

/** Returns a member whose rank is lower than the character's, or throws a refusal for any other member. */
export function requireLowerRank(role: Role, guild: Guild, id: string): Member {
  const member = guild.members.get(id) ?? refuse(NOT_THERE);
  return member.job > memberOf(role)!.job ? member : refuse(ABOVE_YOU);
}
