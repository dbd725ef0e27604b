import { MINUTE } from '../../../../src/core/time/time-display.ts';
import type { Role } from '../../characters/role.ts';

/** Whoever leaves a battle before it is over has to wait for so long. */
export const BAN = 10 * MINUTE;

const bans = new WeakMap<Role, number>();

export const ban = (role: Role): void => void bans.set(role, Date.now() + BAN);
export const isBanned = (role: Role): boolean => Date.now() < (bans.get(role) ?? 0);
