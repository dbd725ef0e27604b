import type { Awards } from '../characters/awards.ts';
import type { Role } from '../characters/role.ts';
import { readerOf } from '../growth/account.ts';
import { makeItem } from '../items/goods.ts';
import { accounts } from '../login/accounts.ts';
import { type Letter, post } from './mail.ts';

/** So many things come in a letter. */
const PARCEL = 5;

/** Who opens the letters of each account on each server. */
export const readers = (): Role[] =>
  [...accounts.values()].flatMap(({ roles }) => [...roles.values()]).flatMap((family) => readerOf(family) ?? []);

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
