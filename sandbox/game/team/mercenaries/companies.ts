import { isValidName, NAME_RULE } from '../../../../src/team/mercenaries/rules.ts';
import { companies } from '../../../tables/mercenaries.ts';
import { functions } from '../../../tables/unlocking.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { MercenaryCompany } from './company.ts';
import { simulatedCompanies } from './simulated-companies.ts';

const { openPars, desc } = functions.find(({ id }) => id === 'so_guyongbing')!;

const TOO_EARLY = addReason(11450, desc);
const HAS_ONE = addReason(11451, 'You already have a team.');
const BAD_NAME = addReason(11452, NAME_RULE);
const TAKEN = addReason(11453, 'Another team has this name.');
const NONE = addReason(11454, 'You have no team yet.');

const companiesByOwner = new Map<Role, MercenaryCompany>();

export const companyOf = (role: Role): MercenaryCompany | undefined => companiesByOwner.get(role);
export const requireCompany = (role: Role): MercenaryCompany => companyOf(role) ?? refuse(NONE);

/** Returns the companies of real players. */
export const playerCompanies = (): MercenaryCompany[] => [...companiesByOwner.values()];

export const allCompanies = (): MercenaryCompany[] => [...companiesByOwner.values(), ...simulatedCompanies()];

/** Finds a mercenary of any company by the id that players who hire the company see. */
export const findMercenary = (id: string): Role | undefined => {
  for (const firm of allCompanies()) {
    const found = firm.find(id);
    if (found) return found;
  }
  return undefined;
};

const isTaken = (name: string): boolean =>
  [...companies.flat(), ...Array.from(companiesByOwner.values(), (firm) => firm.name)].some(
    (other) => other.toLowerCase() === name.toLowerCase(),
  );

export function foundCompany(role: Role, name: string): MercenaryCompany {
  const firm = new MercenaryCompany(`c${role.id}`, name, role);
  companiesByOwner.set(role, firm);
  return firm;
}

/** Founds a company for a player. Throws a refusal if the player can't have a company, or if the name isn't allowed. */
export function foundByPlayer(role: Role, name: string): void {
  if (role.record.lv < openPars[0]!) refuse(TOO_EARLY);
  if (companyOf(role)) refuse(HAS_ONE);
  if (!isValidName(name)) refuse(BAD_NAME);
  if (isTaken(name)) refuse(TAKEN);
  foundCompany(role, name);
}
