import type { Role } from '../characters/role.ts';
import { accountOutfitters } from '../characters/test-accounts.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import { contactsOf } from './contacts.ts';
import { makeFriends, sendFriendRequest } from './friends.ts';
import { isSimulatedOnline, simulatedPlayers } from './simulated-players.ts';

/**
 * Steps between two simulated players who are picked from the list one after the other, so that the result looks mixed.
 */
const MIX_STEP = 53;

/** Returns simulated players whom the character neither knows nor ignores, in a mixed order. */
function strangersTo(role: Role) {
  const { friends, ignored: blocked, applicants } = contactsOf(role);
  const all = simulatedPlayers();
  return all
    .map((_, place) => all[(place * MIX_STEP) % all.length]!)
    .filter(({ id }) => !friends.has(id) && !blocked.has(id) && !applicants.has(id));
}

addWorldCommand('apply', 'Friend requests', 'How many', ({ role }, [count = 1]) => {
  for (const { id } of strangersTo(role).slice(0, Number(count) || 0)) sendFriendRequest(role, id);
});

/** Test account "friends", which begins with forty friends, some of them online. */
accountOutfitters.friends = (role) => {
  const strangers = strangersTo(role);
  const awake = strangers.filter(isSimulatedOnline).slice(0, 12);
  const asleep = strangers.filter((one) => !isSimulatedOnline(one)).slice(0, 28);
  for (const friend of [...awake, ...asleep]) makeFriends(role, friend.role);
};
