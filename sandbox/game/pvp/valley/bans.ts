import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Role } from '../../characters/role.ts';

/** Milliseconds for which a player can't join another battle after leaving one early. */
export const BAN_MS = 10 * MINUTE;

const bans = new WeakMap<Role, number>();

export const ban = (role: Role): void => void bans.set(role, Date.now() + BAN_MS);
export const isBanned = (role: Role): boolean => Date.now() < (bans.get(role) ?? 0);
