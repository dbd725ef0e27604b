import type { Role } from '../characters/role.ts';
import { luggage } from '../characters/veterans.ts';
import { addTryout } from '../world/tryouts.ts';
import { makeFriends, sendFriendRequest } from './friends.ts';
import { isAwake, people } from './people.ts';
import { contactsOf } from './ties.ts';

/** Step width for mixing the list of simulated players. */
const MIX_STEP = 53;

/** Simulated players who aren't friends, applicants or ignored, in a mixed order. */
function strangersTo(role: Role) {
  const { friends, ignored: blocked, applicants } = contactsOf(role);
  const all = people();
  return all
    .map((_, place) => all[(place * MIX_STEP) % all.length]!)
    .filter(({ id }) => !friends.has(id) && !blocked.has(id) && !applicants.has(id));
}

addTryout('apply', 'Friend requests', 'How many', ({ role }, [count = 1]) => {
  for (const { id } of strangersTo(role).slice(0, Number(count) || 0)) sendFriendRequest(role, id);
});

/** The account "friends" begins with forty friends, some of them online. */
luggage.friends = (role) => {
  const strangers = strangersTo(role);
  const awake = strangers.filter(isAwake).slice(0, 12);
  const asleep = strangers.filter((one) => !isAwake(one)).slice(0, 28);
  for (const friend of [...awake, ...asleep]) makeFriends(role, friend.role);
};
