import type { Role } from '../characters/role.ts';
import { luggage } from '../characters/veterans.ts';
import { addTryout } from '../world/tryouts.ts';
import { applyTo, tie } from './friends.ts';
import { isAwake, people } from './people.ts';
import { tiesOf } from './ties.ts';

/** No two neighbours of the list follow each other. */
const STRIDE = 53;

/** Those who live here and have nothing to do with him yet, in a mixed order. */
function strangersTo(role: Role) {
  const { friends, blocked, applicants } = tiesOf(role);
  const all = people();
  return all
    .map((_, place) => all[(place * STRIDE) % all.length]!)
    .filter(({ id }) => !friends.has(id) && !blocked.has(id) && !applicants.has(id));
}

addTryout('apply', 'Friend requests', 'How many', ({ role }, [count = 1]) => {
  for (const { id } of strangersTo(role).slice(0, Number(count) || 0)) applyTo(role, id);
});

/** Somebody whom everybody likes. */
luggage.friends = (role) => {
  const strangers = strangersTo(role);
  const awake = strangers.filter(isAwake).slice(0, 12);
  const asleep = strangers.filter((one) => !isAwake(one)).slice(0, 28);
  for (const friend of [...awake, ...asleep]) tie(role, friend.role);
};
