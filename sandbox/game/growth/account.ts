import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { accounts } from '../login/accounts.ts';

/** All characters of his account on his server: the very list of the account. */
export const familyOf = (role: Role): readonly Role[] | undefined =>
  [...accounts.values()].map(({ roles }) => roles.get(role.serverId)).find((roles) => roles?.includes(role));

/** Something that the characters of an account on a server have together. */
export function oneForFamily<Thing>(make: () => Thing): (role: Role) => Thing {
  const thingOf = oneForEach((_family: object) => make());
  return (role) => thingOf(familyOf(role) ?? role);
}
