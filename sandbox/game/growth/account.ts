import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { type Account, accounts } from '../login/accounts.ts';

/** Nobody's, for those who live here. */
export const accountOf = (role: Role): Account | undefined =>
  [...accounts.values()].find(({ roles }) => roles.get(role.serverId)?.includes(role));

/** All characters of his account on his server: the very list of the account. */
export const familyOf = (role: Role): readonly Role[] | undefined => accountOf(role)?.roles.get(role.serverId);

/** Something that the characters of an account on a server have together. */
export function oneForFamily<Thing>(make: () => Thing): (role: Role) => Thing {
  const thingOf = oneForEach((_family: object) => make());
  return (role) => thingOf(familyOf(role) ?? role);
}
