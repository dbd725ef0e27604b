import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { tallyOf } from '../../server/tallies.ts';
import type { HiredTeam } from '../hired-teams.ts';

/** Hired teams in the raid lobby of each leader. They cost nothing until the raid begins. */
export const waitingTeamsOf = oneForEach((_leader: Role) => new Set<HiredTeam>());

/** Counter for the hired teams with which a character has begun raids this week. */
export const hiresThisWeek = (role: Role) => tallyOf('mercenaries', role, 'week');

export const countRecruits = (role: Role): number => hiresThisWeek(role).count + waitingTeamsOf(role).size;
