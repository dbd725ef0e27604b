/*
 * Resolves an account to one of its roles and reads that role's bags on each query, keeping no
 * state of its own.
 */
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { accounts, rolesOf } from '../login/accounts.ts';
import { endpoints } from '../server/endpoints.ts';
import { bagsOf } from './bags.ts';

/**
 * `/api/items?account=ava` returns the number of items in each stack, by container, for tests that see only the page.
 */
endpoints.set('items', (query) => {
  const account = accounts.get(query.get('account') ?? '');
  // A role that is in the game wins over the account's first one. An unknown account or one
  // without roles leaves this undefined and gets the empty result.
  const role = account && (rolesOf(account).find(({ isInGame }) => isInGame) ?? rolesOf(account)[0]);
  if (!role) return { code: 0, message: '', result: {} };
  const containers = Array.from({ length: ItemIndex.Max }, (_, container) => {
    const items = bagsOf(role)
      .slotsOf(container)
      .filter((item) => item !== undefined);
    return [container, Object.fromEntries(items.map(({ uuid, count }) => [uuid, count]))] as const;
  });
  const result = Object.fromEntries(containers.filter(([, items]) => Object.keys(items).length));
  return { code: 0, message: '', result };
});
