import type { Role } from '../characters/role.ts';

/** What can be gathered, with its icon, and how much of it somebody has. A feature adds its own. */
export const gathered: [icon: string, kind: string, count: (role: Role) => number][] = [];
