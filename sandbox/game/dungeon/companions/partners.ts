import { ownSets } from '../../../tables/skill-sets.ts';
import type { Role } from '../../characters/role.ts';
import { canDo, Duty, dutyOf, dutyOn } from '../../combat/duty.ts';
import { familyOf } from '../../growth/account.ts';
import { isOnline, ofAccounts, people, somebody } from '../../social/people.ts';
import type { Fellow } from '../party.ts';
import { makeLikeness, pageFor, plansOf } from './likeness.ts';

/** How many one can choose from, and how many of them are other players' characters at most. */
const CHOICE = 6;
const PLAYED = 4;
/** Behind the id of the original: both may be in the same room. */
export const MARK = '*';

/**
 * Some who would come along, a guard and a healer among them: first other players' characters, then people. Whoever is
 * with him already needn't be asked.
 */
export function partnersFor(role: Role, isThere = (_id: string): boolean => false, choice = CHOICE): Fellow[] {
  const { lv } = role.record;
  const family = familyOf(role) ?? [role];
  const others = ofAccounts().filter(
    (one) => one.serverId === role.serverId && !family.includes(one) && !isThere(one.id),
  );
  const chosen = others.sort((a, b) => Number(isOnline(b)) - Number(isOnline(a))).slice(0, PLAYED);
  const does = (duty: number, one: Role) => dutyOn(one.record.vocation, pageFor(one, 0, lv)) === duty;
  const near = people()
    .filter(({ id }) => !isThere(id))
    .sort((a, b) => Math.abs(a.lv - lv) - Math.abs(b.lv - lv));
  for (const duty of [Duty.GUARD, Duty.HEALER]) {
    if (chosen.some((one) => does(duty, one))) continue;
    const found = near.find((person) => canDo(duty, person.vocation) && does(duty, person.role));
    if (found) chosen.push(found.role);
  }
  for (const person of near) {
    if (chosen.length >= choice) break;
    if (!chosen.includes(person.role)) chosen.push(person.role);
  }
  return chosen.map((original) => follow(original, role, 0));
}

/** So many of them as a party needs them: a guard and a healer come first. */
export function companyFor(role: Role, count: number, isThere?: (id: string) => boolean): Fellow[] {
  const all = partnersFor(role, isThere);
  const needed = [Duty.GUARD, Duty.HEALER].flatMap((duty) => all.find((one) => dutyOf(one.role) === duty) ?? []);
  return [...new Set([...needed, ...all])].slice(0, count);
}

/** One of them, as he fights with one of his sets. Who was a partner before may be asked again at any time. */
export function findPartner(master: Role, id: string, skillSet: number): Fellow | undefined {
  const original = id.endsWith(MARK) ? somebody(originalOf(id)) : undefined;
  return original && plansOf(original)[skillSet] && follow(original, master, skillSet);
}

/** By number and name. */
export const skillSetsOf = ({ role }: Pick<Fellow, 'role'>) =>
  plansOf(somebody(originalOf(role.id)) ?? role)
    .slice(0, ownSets.filter(({ unclock }) => unclock <= role.record.lv).length)
    .map(({ index, name }) => ({ intValue: index, strValue: name }));

/** Also of somebody who was hired: his company stands behind the mark. */
export const originalOf = (id: string): string => id.split(MARK, 1)[0]!;

/** Somebody like him comes along with another one. */
export const follow = (original: Role, master: Role, skillSet: number): Fellow => ({
  role: makeLikeness(original, original.id + MARK, master.record.lv, skillSet),
  skillSet,
  master,
});
