import type { Role } from '../characters/role.ts';

/**
 * Numbers in the player's profile of what he has collected: an icon, a name, and a function that counts. Each feature
 * adds its own.
 */
export const gathered: [icon: string, kind: string, count: (role: Role) => number][] = [];
