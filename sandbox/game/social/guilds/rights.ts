import { purviews } from '../../../tables/guild.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import type { Guild, Member } from './guild.ts';
import { memberOf, requireGuild } from './guilds.ts';

const NOT_YOURS = addReason(11303, "Your guild rank doesn't allow that.");
const ABOVE_YOU = addReason(11304, 'You can only do that to members of a lower rank.');
const NOT_THERE = addReason(11305, 'That player is not in your guild.');

/** Whether the character's rank allows a request, given by its message number. */
export const hasRight = (role: Role, deed: number): boolean =>
  !!purviews.get(memberOf(role)?.job ?? 0)?.includes(`${deed}`);

/** The character's guild. Refuses if his rank doesn't allow this request. */
export function requireRight(role: Role, deed: number): Guild {
  const guild = requireGuild(role);
  return hasRight(role, deed) ? guild : refuse(NOT_YOURS);
}

/** A member of a lower rank than the character. Refuses if he isn't one. */
export function requireLowerRank(role: Role, guild: Guild, id: string): Member {
  const member = guild.members.get(id) ?? refuse(NOT_THERE);
  return member.job > memberOf(role)!.job ? member : refuse(ABOVE_YOU);
}
