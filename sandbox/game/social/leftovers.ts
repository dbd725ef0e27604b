import type { Awards } from '../characters/awards.ts';
import type { Role } from '../characters/role.ts';
import { mailReaderOf } from '../growth/account.ts';
import { makeItem } from '../items/item.ts';
import { accounts } from '../login/accounts.ts';
import { type Mail, mailItems } from './mail.ts';

/** Most items in one mail. */
const ITEMS_PER_MAIL = 5;

/** Returns the character who gets the mail of each account, on each server. */
export const mailReceivers = (): Role[] =>
  [...accounts.values()].flatMap(({ roles }) => [...roles.values()]).flatMap((family) => mailReaderOf(family) ?? []);

/** Adds up equal items, so that each item has one entry. */
function combineAwards(awards: Awards): [id: string, count: number][] {
  const sums = new Map<string, number>();
  for (const [id, count] of awards) sums.set(`${id}`, (sums.get(`${id}`) ?? 0) + Number(count));
  return [...sums];
}

/** Sends unclaimed rewards by mail. Many rewards are spread over several mails. */
export function sendLeftovers(role: Role, letter: Omit<Mail, 'box' | 'items'>, awards: Awards): void {
  const things = combineAwards(awards);
  for (let i = 0; i < things.length; i += ITEMS_PER_MAIL) {
    const items = things.slice(i, i + ITEMS_PER_MAIL).map(([id, count]) => makeItem(id, count));
    mailItems(role, { ...letter, box: 1, items });
  }
}
