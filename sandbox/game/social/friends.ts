import { FriendType } from '../../../src/core/constants/codes.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { constants } from '../../tables/constants.ts';
import type { Role } from '../characters/role.ts';
import { describePerson, somebody } from './people.ts';
import { tiesOf, wantsToHear } from './ties.ts';

export const { MyFriend: FRIEND, Blacklist: BLOCKED } = FriendType;
export const ACCEPT = 1;

export const hasRoom = (role: Role): boolean => tiesOf(role).friends.size < constants.FriendMaxLimit;

/** All his lists, as they are. */
export function describeTies(role: Role) {
  const { recent, friends, blocked, seen } = tiesOf(role);
  const describe = (ids: Iterable<string>, type: number = BLOCKED) =>
    [...ids].flatMap((id) => {
      const other = somebody(id);
      return other ? { ...describePerson(other), type } : [];
    });
  const friendlist = describe(friends, FRIEND);
  for (const { id, isOnLine } of friendlist) seen.set(id!, isOnLine === 1);
  return { LianxiRen: describe(recent), friendlist, blacklist: describe(blocked) };
}

/** They are friends from now on. Nobody is told. */
export function tie(role: Role, other: Role): void {
  for (const [one, { id }] of [[role, other] as const, [other, role] as const]) {
    const ties = tiesOf(one);
    ties.friends.add(id);
    ties.applicants.delete(id);
    // New friends count as online until something else is told.
    ties.seen.set(id, true);
  }
}

/** Somebody would like to be his friend, unless he is one or isn't to be heard. */
export function applyTo(role: Role, applicantId: string): void {
  const applicant = somebody(applicantId);
  if (!applicant || applicant === role || !wantsToHear(role, applicantId) || tiesOf(role).friends.has(applicantId))
    return;
  tiesOf(role).applicants.add(applicantId);
  role.player?.push(MsgId.S2C_372, describePerson(applicant));
}

/** Whoever has applied hears of it. What comes back is for the one who was asked. */
export function accept(role: Role, applicant: Role) {
  tie(role, applicant);
  applicant.player?.push(MsgId.S2C_376, { ...describePerson(role), type: FRIEND });
  return { ...describePerson(applicant), type: ACCEPT };
}
