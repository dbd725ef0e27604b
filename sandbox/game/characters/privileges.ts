import type { Role } from './role.ts';

/** Ids of the privileges that players can buy. REALM also adds an attempt at raids. */
export const PRIVILEGE_IDS = { ELVES: 1, SOLO: 2, FLIGHTS: 3, REALM: 4 } as const;

export const privilegesOf = ({ extension }: Role) => extension.zunxiangInfo?.list ?? [];

export const hasPrivilege = (role: Role, id: number): boolean =>
  privilegesOf(role).some(({ intValue }) => intValue === id);
