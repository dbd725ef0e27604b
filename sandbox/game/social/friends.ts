import { FriendType } from '../../../src/core/constants/codes.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { constants } from '../../tables/constants.ts';
import type { Role } from '../characters/role.ts';
import { acceptsMessagesFrom, contactsOf } from './contacts.ts';
import { describeContact, findCharacter } from './simulated-players.ts';

export const { MyFriend: FRIEND, Blacklist: BLOCKED } = FriendType;
export const ACCEPT = 1;

export const hasRoom = (role: Role): boolean => contactsOf(role).friends.size < constants.FriendMaxLimit;

/** Describes a character's friends, ignored players and recent contacts. */
export function describeTies(role: Role) {
  const { recent, friends, ignored: blocked, onlineStates: seen } = contactsOf(role);
  const describe = (ids: Iterable<string>, type: number = BLOCKED) =>
    [...ids].flatMap((id) => {
      const other = findCharacter(id);
      return other ? { ...describeContact(other), type } : [];
    });
  const friendlist = describe(friends, FRIEND);
  for (const { id, isOnLine } of friendlist) seen.set(id!, isOnLine === 1);
  return { LianxiRen: describe(recent), friendlist, blacklist: describe(blocked) };
}

/** Makes two characters friends, without telling the players. */
export function makeFriends(role: Role, other: Role): void {
  for (const [one, { id }] of [[role, other] as const, [other, role] as const]) {
    const ties = contactsOf(one);
    ties.friends.add(id);
    ties.applicants.delete(id);
    // New friends count as online until their state is checked.
    ties.onlineStates.set(id, true);
  }
}

/** Adds a friend request, unless the applicant is a friend already or ignored. */
export function sendFriendRequest(role: Role, applicantId: string): void {
  const applicant = findCharacter(applicantId);
  if (
    !applicant ||
    applicant === role ||
    !acceptsMessagesFrom(role, applicantId) ||
    contactsOf(role).friends.has(applicantId)
  )
    return;
  contactsOf(role).applicants.add(applicantId);
  role.player?.push(MsgId.S2C_372, describeContact(applicant));
}

/**
 * Accepts a friend request. The applicant gets a message; the return value is the answer for the player who has
 * accepted.
 */
export function acceptRequest(role: Role, applicant: Role) {
  makeFriends(role, applicant);
  applicant.player?.push(MsgId.S2C_376, { ...describeContact(role), type: FRIEND });
  return { ...describeContact(applicant), type: ACCEPT };
}
