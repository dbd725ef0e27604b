import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { tallyOf } from '../../server/tallies.ts';
import type { Company } from '../companies.ts';

/** Those who wait in somebody's room: until all set out they cost nothing. */
export const waitingFor = oneForEach((_leader: Role) => new Set<Company>());

/** How many have set out with him this week. */
export const goneWith = (role: Role) => tallyOf('mercenaries', role, 'week');

export const countRecruits = (role: Role): number => goneWith(role).count + waitingFor(role).size;
