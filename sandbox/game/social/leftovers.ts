import type { Awards } from '../characters/awards.ts';
import { moments } from '../characters/moments.ts';
import type { Role } from '../characters/role.ts';
import { familyOf } from '../growth/account.ts';
import { makeItem } from '../items/goods.ts';
import { accounts } from '../login/accounts.ts';
import { type Letter, post } from './mail.ts';

/** So many things come in a letter. */
const PARCEL = 5;

const latest = new WeakMap<object, Role>();
moments.enters.add('leftovers', (role) => latest.set(familyOf(role) ?? role, role));

/** Who opens the letters of an account on each server: whichever of its characters was played last. */
export const readers = (): Role[] =>
  [...accounts.values()]
    .flatMap(({ roles }) => [...roles.values()])
    .flatMap((family) => family.find((role) => role === latest.get(family)) ?? family[0] ?? []);

/** The same thing once, and money as it is. */
function gather(awards: Awards): [id: string, count: number][] {
  const sums = new Map<string, number>();
  for (const [id, count] of awards) sums.set(`${id}`, (sums.get(`${id}`) ?? 0) + Number(count));
  return [...sums];
}

/** What somebody has earned and never fetched comes to him. */
export function sendLeftovers(role: Role, letter: Omit<Letter, 'box' | 'items'>, awards: Awards): void {
  const things = gather(awards);
  for (let i = 0; i < things.length; i += PARCEL) {
    const items = things.slice(i, i + PARCEL).map(([id, count]) => makeItem(id, count));
    post(role, { ...letter, box: 1, items });
  }
}
