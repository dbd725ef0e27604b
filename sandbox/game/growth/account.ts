import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { type Account, accounts } from '../login/accounts.ts';

/** Returns the account of a character; undefined for simulated players. */
export const accountOf = (role: Role): Account | undefined =>
  [...accounts.values()].find(({ roles }) => roles.get(role.serverId)?.includes(role));

/** Returns the list of all characters that the account has on this server, or undefined for simulated players. */
export const familyOf = (role: Role): readonly Role[] | undefined => accountOf(role)?.roles.get(role.serverId);

/**
 * List of all characters in each played character's account. Still known for a deleted character, whom `familyOf`
 * doesn't find.
 */
const families = new WeakMap<Role, readonly Role[]>();
const lastPlayed = new WeakMap<readonly Role[], Role>();
characterEvents.enters.add('heirs', (role) => {
  const family = familyOf(role);
  if (!family) return;
  families.set(role, family);
  lastPlayed.set(family, role);
});

/** Returns the character who reads the mail of an account: the one who was played last. */
export const mailReaderOf = (family: readonly Role[]): Role | undefined =>
  family.find((role) => role === lastPlayed.get(family)) ?? family[0];

/**
 * Last character of an account in which all characters are deleted. The next new character gets the deleted one's mail.
 */
export const deletedOwners = new WeakMap<readonly Role[], Role>();

/**
 * Returns the character who gets mail for `role`: the same one, or for a deleted character another one of the account.
 */
export function mailRecipientOf(role: Role): Role {
  const family = families.get(role) ?? [role];
  return family.includes(role) ? role : (mailReaderOf(family) ?? deletedOwners.get(family) ?? role);
}

/**
 * Returns a function that finds the object which all characters of an account on a server share. The object is created
 * on first use.
 */
export function oneForFamily<Thing>(make: () => Thing): (role: Role) => Thing {
  const thingOf = oneForEach((_family: object) => make());
  return (role) => thingOf(familyOf(role) ?? role);
}
