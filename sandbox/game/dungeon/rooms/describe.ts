/*
 * Turns teams and their members into message bodies, in three layers that build on each other.
 * `describeRoom` gives the full view with the password, `describeTo` takes away what a visitor
 * mustn't see, and `describeInList` also strips the gear. Anything meant for somebody who may be
 * outside the team has to go through one of the last two.
 */
import type { PartialBody } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { talentPages } from '../../combat/talent-pages.ts';
import { gearLevelIn } from '../../items/gear-level.ts';
import { mentorPostsIn } from '../../team/mentors/trainees.ts';
import { Character } from '../../world/beings/characters.ts';
import { Joining } from './kinds.ts';
import type { Member, Room } from './room.ts';

type Described = PartialBody<Answers[303]>;

/** Describes a team member, with gear, power and talent page. */
export function describeMember({ role, master, isSupport }: Pick<Member, 'role' | 'master' | 'isSupport'>) {
  // The name of a master is passed on only for members who have one, which are the partners.
  const seen = new Character(role, role.place, master?.record.name).describe(Date.now());
  return {
    ...seen,
    playerMsg: { ...seen.playerMsg, equiplv: gearLevelIn(role, seen.currEquipUse) },
    currSkillIndex: talentPages.inUse(role),
    iszhuzhan: Number(!!isSupport),
  };
}

/** Describes a team for the team's members. */
export function describeRoom(room: Room): Described {
  const { id, leader, ready, terms } = room;
  // Terms without a floor or challenge are sent as 0.
  const { pwd, zhanli, allocationType, join, teamMode, mapId, ceng = 0, isChallenge = 0 } = terms;
  return {
    roomId: id,
    mapId,
    leaderId: leader.id,
    zhanli,
    allocationType,
    join,
    teamMode,
    ceng,
    isChallenge,
    ...room.describeMembers(),
    ready,
    daoshi: mentorPostsIn(room.members.filter(({ master }) => !master).map(({ role }) => role)),
    pwd: Number(join === Joining.PASSWORD),
    realPwd: pwd,
  };
}

/** Describes a team for a visitor. Only members see the password. */
export function describeTo(visitor: Role, room: Room): Described {
  const described = describeRoom(room);
  if (room.has(visitor)) return described;
  // The `pwd` flag stays, so a visitor still learns that a password is needed.
  return { ...described, realPwd: '', ready: [], myApplyStatus: Number(room.applicants.has(visitor)) };
}

/** Describes a team for a list, without the members' gear. */
export function describeInList(visitor: Role, room: Room): Described {
  const described = describeTo(visitor, room);
  const bare = { equipList: [], cpEquipList: [] };
  // The empty lists are spread last so that they replace the real ones. The members are copied,
  // which leaves the description itself unchanged.
  return { ...described, playerInfo: described.playerInfo?.map((member) => ({ ...member, ...bare })) };
}
