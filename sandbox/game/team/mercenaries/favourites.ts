/*
 * Keeps a set of the characters who marked a company as a favourite, and counts them, with an
 * invented number on top for simulated companies.
 */
import { hash } from '../../../art/draw/random.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import type { MercenaryCompany } from './company.ts';

const fansOf = oneForEach((_firm: MercenaryCompany) => new Set<Role>());
/** Most simulated players who have a simulated company among their favourites. */
const MAX_SIMULATED_FANS = 32;

export const isFavourite = (role: Role, firm: MercenaryCompany): boolean => fansOf(firm).has(role);

export function setFavourite(role: Role, firm: MercenaryCompany, isFond: boolean): void {
  if (isFond) fansOf(firm).add(role);
  else fansOf(firm).delete(role);
}

/**
 * The invented number is derived from the company's name, so it doesn't change from call to call.
 */
export const countFans = (firm: MercenaryCompany): number =>
  fansOf(firm).size + (firm.isOwnedByPlayer ? 0 : hash(`${firm.name} is liked`) % MAX_SIMULATED_FANS);
