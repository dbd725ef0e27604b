import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { type Account, accounts } from '../login/accounts.ts';

/** Nobody's, for those who live here. */
export const accountOf = (role: Role): Account | undefined =>
  [...accounts.values()].find(({ roles }) => roles.get(role.serverId)?.includes(role));

/** All characters of his account on his server: the very list of the account. */
export const familyOf = (role: Role): readonly Role[] | undefined => accountOf(role)?.roles.get(role.serverId);

/** Of whoever was ever played: a deleted character is in no family any more. */
const families = new WeakMap<Role, readonly Role[]>();
const latest = new WeakMap<readonly Role[], Role>();
moments.enters.add('heirs', (role) => {
  const family = familyOf(role);
  if (!family) return;
  families.set(role, family);
  latest.set(family, role);
});

/** Who opens the letters of an account: whichever of its characters was played last. */
export const readerOf = (family: readonly Role[]): Role | undefined =>
  family.find((role) => role === latest.get(family)) ?? family[0];

/** The last character of a family that has no other one now: the next one will inherit. */
export const estates = new WeakMap<readonly Role[], Role>();

/** Himself, or, when he was deleted, who opens the letters of his account now. */
export function heirOf(role: Role): Role {
  const family = families.get(role) ?? [role];
  return family.includes(role) ? role : (readerOf(family) ?? estates.get(family) ?? role);
}

/** Something that the characters of an account on a server have together. */
export function oneForFamily<Thing>(make: () => Thing): (role: Role) => Thing {
  const thingOf = oneForEach((_family: object) => make());
  return (role) => thingOf(familyOf(role) ?? role);
}
