import { nameWithoutPrefix } from '../../../src/core/record/identity.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import type { Role } from '../characters/role.ts';
import { svrTime } from '../server/clock.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { contactsOf } from './contacts.ts';
import { ACCEPT, acceptRequest, BLOCKED, describeTies, FRIEND, hasRoom, sendFriendRequest } from './friends.ts';
import {
  accountCharacters,
  describeContact,
  findCharacter,
  simulatedPlayerOf,
  simulatedPlayers,
} from './simulated-players.ts';

const NOBODY = addReason(10371, 'There is no such player.');
const YOURSELF = addReason(10372, 'You are your own best friend already.');
const FRIENDS = addReason(10373, 'You are friends already.');
const UNHEARD = addReason(10374, 'This player is on your Ignore List.');
const FULL = addReason(10375, 'Your friend list is full.');
const THEIRS_FULL = addReason(10376, 'The friend list of this player is full.');

const REJECT = 2;
/** Milliseconds until a simulated player answers a friend request, by the player's temper. */
const ANSWER_DELAY_MS = { helpful: 3000, loud: 4000, dry: 8000, shy: 30_000 };
/** Largest number of search results. */
const MAX_RESULTS = 30;

const requireRole = (id: string): Role => findCharacter(id) ?? refuse(NOBODY);

on(MsgId.C2S_371, ({ role }, { strs: [otherId = ''], id: what }) => {
  const other = requireRole(otherId);
  if (other === role) refuse(YOURSELF);
  if (what === BLOCKED) return ignorePlayer(role, other);
  requestFriendship(role, other);
  return { type: FRIEND, info: describeContact(other) };
});

function requestFriendship(role: Role, other: Role): void {
  const { friends, ignored: blocked, applicants, requestedUntil: asked } = contactsOf(role);
  if (friends.has(other.id)) refuse(FRIENDS);
  if (blocked.has(other.id)) refuse(UNHEARD);
  if (!hasRoom(role)) refuse(FULL);
  // If the other player has already sent a friend request, both become friends at once.
  if (applicants.has(other.id)) role.player?.push(MsgId.S2C_375, acceptRequest(role, other));
  else sendFriendRequest(other, role.id);
  const person = simulatedPlayerOf(other.id);
  if (person) asked.set(other.id, svrTime() + ANSWER_DELAY_MS[person.temper]);
}

function ignorePlayer(role: Role, other: Role) {
  const { ignored: blocked, applicants } = contactsOf(role);
  blocked.add(other.id);
  // Cancels the player's own request as well.
  contactsOf(other).applicants.delete(role.id);
  if (applicants.has(other.id)) role.player?.push(MsgId.S2C_375, rejectRequest(role, other.id));
  if (endFriendship(role, other)) role.player?.push(MsgId.S2C_374, { strValue: other.id, intValue: FRIEND });
  return { type: BLOCKED, info: { ...describeContact(other), type: BLOCKED } };
}

/** Ends a friendship. Returns whether there was one. The other player's list is updated without a message. */
function endFriendship(role: Role, other: Role): boolean {
  if (contactsOf(other).friends.delete(role.id))
    other.player?.push(MsgId.S2C_374, { strValue: role.id, intValue: FRIEND });
  return contactsOf(role).friends.delete(other.id);
}

on(MsgId.C2S_373, ({ role }, { strValue: id, intValue: type }) => {
  if (type === FRIEND) endFriendship(role, requireRole(id));
  else contactsOf(role).ignored.delete(id);
  return { strValue: id, intValue: type };
});

/** Accepts or rejects several friend requests. Requests for which the friend list has no room stay open. */
on(MsgId.C2S_375, (player, { strs, id: decision }) => {
  const { role } = player;
  const answers = strs.map((id) => answerRequest(role, id, decision === ACCEPT));
  const refusal = answers.find((answer) => typeof answer === 'number');
  const done = answers.filter((answer) => typeof answer !== 'number');
  const last = refusal === undefined ? done.pop() : undefined;
  for (const answer of done) player.push(MsgId.S2C_375, answer);
  return last ?? refuse(refusal ?? NOBODY);
});

function answerRequest(role: Role, id: string, isAccepted: boolean) {
  const applicant = findCharacter(id);
  if (!applicant || !isAccepted || !contactsOf(role).applicants.has(id)) return rejectRequest(role, id);
  if (!hasRoom(role)) return FULL;
  return hasRoom(applicant) ? acceptRequest(role, applicant) : THEIRS_FULL;
}

/** Rejects a friend request, even if the applicant's character was deleted. */
function rejectRequest(role: Role, id: string) {
  const applicant = findCharacter(id);
  contactsOf(role).applicants.delete(id);
  return { id, ...(applicant && describeContact(applicant)), type: REJECT };
}

on(MsgId.C2S_377, ({ role }) => describeTies(role));

on(MsgId.C2S_378, ({ role }, { strValue }) => ({
  list: searchByName(strValue.trim().toLowerCase(), role).map((other) => describeContact(other)),
}));

/**
 * Returns players whose names contain these letters, the shortest name first. The characters of simulated players are
 * only created for the result.
 */
function searchByName(letters: string, seeker: Role): Role[] {
  if (!letters) return [];
  const own = accountCharacters().map((role) => ({ name: nameWithoutPrefix(role.record.name), role }));
  return [...own, ...simulatedPlayers()]
    .filter(({ name }) => name.toLowerCase().includes(letters))
    .sort((a, b) => a.name.length - b.name.length)
    .slice(0, MAX_RESULTS)
    .flatMap(({ role }) => (role === seeker ? [] : role));
}
