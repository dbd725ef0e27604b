import { ownSets } from '../../../tables/skill-sets.ts';
import type { Role } from '../../characters/role.ts';
import { classHasDuty, Duty, dutyOf, dutyOfPage } from '../../combat/duty.ts';
import { familyOf } from '../../growth/account.ts';
import { accountCharacters, findCharacter, isOnline, simulatedPlayers } from '../../social/simulated-players.ts';
import type { Fellow } from '../party.ts';
import { copyCharacter, pageFor, plansOf } from './copy-character.ts';

/** Number of partners to choose from, and how many of them at most are copies of other players' characters. */
const CANDIDATE_COUNT = 6;
const MAX_PLAYER_CANDIDATES = 4;
/** Follows the original's id in the id of a partner, as both may be in the same team. */
export const PARTNER_MARK = '*';

/**
 * Returns characters whom a player can take along as partners, with a guard and a healer: first other players'
 * characters, then simulated players. `isThere`: whether a character is in the team already.
 */
export function partnersFor(role: Role, isThere = (_id: string): boolean => false, choice = CANDIDATE_COUNT): Fellow[] {
  const { lv } = role.record;
  const family = familyOf(role) ?? [role];
  const others = accountCharacters().filter(
    (one) => one.serverId === role.serverId && !family.includes(one) && !isThere(one.id),
  );
  const chosen = others.sort((a, b) => Number(isOnline(b)) - Number(isOnline(a))).slice(0, MAX_PLAYER_CANDIDATES);
  const does = (duty: number, one: Role) => dutyOfPage(one.record.vocation, pageFor(one, 0, lv)) === duty;
  const near = simulatedPlayers()
    .filter(({ id }) => !isThere(id))
    .sort((a, b) => Math.abs(a.lv - lv) - Math.abs(b.lv - lv));
  for (const duty of [Duty.GUARD, Duty.HEALER]) {
    if (chosen.some((one) => does(duty, one))) continue;
    const found = near.find((person) => classHasDuty(duty, person.vocation) && does(duty, person.role));
    if (found) chosen.push(found.role);
  }
  for (const person of near) {
    if (chosen.length >= choice) break;
    if (!chosen.includes(person.role)) chosen.push(person.role);
  }
  return chosen.map((original) => makePartner(original, role, 0));
}

/** Returns partners for a team, a guard and a healer first. */
export function choosePartners(role: Role, count: number, isThere?: (id: string) => boolean): Fellow[] {
  const all = partnersFor(role, isThere);
  const needed = [Duty.GUARD, Duty.HEALER].flatMap((duty) => all.find((one) => dutyOf(one.role) === duty) ?? []);
  return [...new Set([...needed, ...all])].slice(0, count);
}

/** Returns a partner with one of the character's skill sets, even a character who isn't offered at the moment. */
export function findPartner(master: Role, id: string, skillSet: number): Fellow | undefined {
  const original = id.endsWith(PARTNER_MARK) ? findCharacter(originalOf(id)) : undefined;
  return original && plansOf(original)[skillSet] && makePartner(original, master, skillSet);
}

/** Numbers and names of a partner's skill sets. */
export const skillSetsOf = ({ role }: Pick<Fellow, 'role'>) =>
  plansOf(findCharacter(originalOf(role.id)) ?? role)
    .slice(0, ownSets.filter(({ unclock }) => unclock <= role.record.lv).length)
    .map(({ index, name }) => ({ intValue: index, strValue: name }));

/**
 * Returns the original character's id for a partner's id. What follows the mark is left out, such as the company of a
 * mercenary.
 */
export const originalOf = (id: string): string => id.split(PARTNER_MARK, 1)[0]!;

/** Makes a partner for a player: a copy of a character at the player's level. */
export const makePartner = (original: Role, master: Role, skillSet: number): Fellow => ({
  role: copyCharacter(original, original.id + PARTNER_MARK, master.record.lv, skillSet),
  skillSet,
  master,
});
