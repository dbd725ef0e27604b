import type { Role } from '../characters/role.ts';

/** Numbers in a player's profile that show how much the player has collected. Each feature adds an entry. */
export const collectionCounts: [icon: string, kind: string, count: (role: Role) => number][] = [];
