import { factionOf } from '../../../src/core/record/identity.ts';
import { tempers } from '../../tables/talk.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { svrTime } from '../server/clock.ts';
import { contactsOf } from './contacts.ts';
import { makeFriends, sendFriendRequest } from './friends.ts';
import { isSimulatedOnline, type SimulatedPlayer, simulatedPlayers } from './simulated-players.ts';

/**
 * Milliseconds between two friend requests from simulated players, and the most requests that are open at the same
 * time.
 */
const REQUEST_INTERVAL_MS = 600_000;
const MAX_APPLICANTS = 6;

/**
 * Returns simulated players of the same faction who could become the character's friends. Those who are online and have
 * a similar level come first.
 */
function likelyFriendsOf(role: Role): SimulatedPlayer[] {
  const { lv, race } = role.record;
  const { friends, ignored: blocked, applicants } = contactsOf(role);
  const distance = (person: SimulatedPlayer) => Math.abs(person.lv - lv) + (isSimulatedOnline(person) ? 0 : 10);
  return simulatedPlayers()
    .filter(({ id }) => !friends.has(id) && !blocked.has(id) && !applicants.has(id))
    .filter((person) => factionOf(person.race) === factionOf(race))
    .sort((a, b) => distance(a) - distance(b));
}

/**
 * Gives a new character friends: one simulated player of each temper, except the loud one, whom the character ignores.
 */
function giveFirstFriends(role: Role): void {
  const { friends, ignored: blocked, applicants } = contactsOf(role);
  if (friends.size) return;
  const neighbours = likelyFriendsOf(role);
  for (const temper of tempers) {
    const person = neighbours.find((one) => one.temper === temper);
    if (!person) continue;
    if (temper === 'loud') blocked.add(person.id);
    else makeFriends(role, person.role);
  }
  for (const { id } of likelyFriendsOf(role).slice(0, 2)) applicants.add(id);
}

const newcomerState = oneForEach((role: Role) => {
  giveFirstFriends(role);
  return { nextAt: svrTime() + REQUEST_INTERVAL_MS };
});

characterEvents.enters.add('newcomers', newcomerState);

characterEvents.ticks.add('newcomers', (role, now) => {
  const own = newcomerState(role);
  if (now < own.nextAt) return;
  own.nextAt = now + REQUEST_INTERVAL_MS;
  const [next] = likelyFriendsOf(role).filter(isSimulatedOnline);
  if (next && contactsOf(role).applicants.size < MAX_APPLICANTS) sendFriendRequest(role, next.id);
});
