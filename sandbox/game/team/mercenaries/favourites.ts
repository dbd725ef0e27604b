import { hash } from '../../../art/draw/random.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import type { Firm } from './firm.ts';

const fansOf = oneForEach((_firm: Firm) => new Set<Role>());
/** Of a company of people who live here, so many others are fond at most. */
const FOND = 32;

export const isFavourite = (role: Role, firm: Firm): boolean => fansOf(firm).has(role);

export function favour(role: Role, firm: Firm, isFond: boolean): void {
  if (isFond) fansOf(firm).add(role);
  else fansOf(firm).delete(role);
}

export const countFans = (firm: Firm): number =>
  fansOf(firm).size + (firm.isPlayers ? 0 : hash(`${firm.name} is liked`) % FOND);
