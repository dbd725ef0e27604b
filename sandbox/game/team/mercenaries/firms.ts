/*
 * Holds the firms of players in a map by owner, at most one each, and joins them with the
 * simulated ones for searches. A player's request passes the checks in askForFirm, and foundFirm
 * then stores the new firm under its owner.
 */
import { isName, NAME_RULE } from '../../../../src/team/mercenaries/rules.ts';
import { companies } from '../../../tables/mercenaries.ts';
import { functions } from '../../../tables/unlocking.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { Firm } from './firm.ts';
import { strangers } from './strangers.ts';

/**
 * Read when the module loads, so a missing row would already throw here.
 */
const { openPars, desc } = functions.find(({ id }) => id === 'so_guyongbing')!;

const TOO_EARLY = addReason(11450, desc);
const HAS_ONE = addReason(11451, 'You already have a team.');
const BAD_NAME = addReason(11452, NAME_RULE);
const TAKEN = addReason(11453, 'Another team has this name.');
const NONE = addReason(11454, 'You have no team yet.');

const own = new Map<Role, Firm>();

export const firmOf = (role: Role): Firm | undefined => own.get(role);
export const hisFirm = (role: Role): Firm => firmOf(role) ?? refuse(NONE);

/** Those of players. */
export const ownFirms = (): Firm[] => [...own.values()];

export const firms = (): Firm[] => [...own.values(), ...strangers()];

/** Somebody who fights for whoever pays. */
export const findMercenary = (id: string): Role | undefined => {
  for (const firm of firms()) {
    const found = firm.find(id);
    if (found) return found;
  }
  return undefined;
};

/**
 * Ignores case and also covers the names in the table: if one of them is Wolves, wolves is taken.
 */
const isTaken = (name: string): boolean =>
  [...companies.flat(), ...Array.from(own.values(), (firm) => firm.name)].some(
    (other) => other.toLowerCase() === name.toLowerCase(),
  );

/**
 * Checks nothing itself, and a second call for the same role replaces the first firm.
 */
export function foundFirm(role: Role, name: string): Firm {
  const firm = new Firm(`c${role.id}`, name, role);
  own.set(role, firm);
  return firm;
}

/** What somebody asks for, who has written a name. */
export function askForFirm(role: Role, name: string): void {
  // A refusal ends the request, so only the first failing check is reported.
  if (role.record.lv < openPars[0]!) refuse(TOO_EARLY);
  if (firmOf(role)) refuse(HAS_ONE);
  if (!isName(name)) refuse(BAD_NAME);
  if (isTaken(name)) refuse(TAKEN);
  foundFirm(role, name);
}
