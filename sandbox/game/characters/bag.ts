import { oneForEach } from './one-for-each.ts';
import type { Role } from './role.ts';

/** What a character has found. Until there are bags to look into, it is only counted. */
const bagOf = oneForEach((_role: Role) => new Map<string, number>());

export const countItem = (role: Role, tempId: string): number => bagOf(role).get(tempId) ?? 0;

/** He gets it, or loses it with a number below 0. */
export function giveItem(role: Role, tempId: string, count: number): void {
  bagOf(role).set(tempId, countItem(role, tempId) + count);
}
