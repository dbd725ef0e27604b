/*
 * Answers two requests about the teams of a raid lobby, and exports the check and the dismissal
 * that belong to them. Each path first narrows a room to a RaidRoom or throws a refusal, so the
 * code behind it can use the team methods without another check.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { checkWaiting } from '../../dungeon/rooms/check-place.ts';
import { findRoom, roomLedBy } from '../../dungeon/rooms/checks.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import type { Room } from '../../dungeon/rooms/room.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { RaidRoom } from './raid-room.ts';

const NO_RAID = addReason(11432, 'You gather for no raid.');
const NO_TEAM = addReason(11433, 'That team has left.');

const requireRaidRoom = (room: Room): RaidRoom => (room instanceof RaidRoom ? room : refuse(NO_RAID));

/** Returns the raid lobby that a character leads, or throws a refusal: only the leader can hire and dismiss teams. */
export const requireLedRaidRoom = (role: Role): RaidRoom => requireRaidRoom(roomLedBy(role));

export function dismissHiredTeam(role: Role, gid: string): void {
  const room = requireLedRaidRoom(role);
  checkWaiting(room);
  room.dismissTeam(gid);
}

on(MsgId.C2S_720, (_player, { strValue: gid, strValue2: roomId }) => {
  const members = requireRaidRoom(findRoom(roomId)).membersOf(gid);
  // An unknown gid yields no members, and is refused rather than answered with an empty list.
  return { players: members.length ? members.map(describeMember) : refuse(NO_TEAM) };
});

on(MsgId.C2S_1013, ({ role }, { strValue: gid, strValue2: other }) => {
  const room = requireLedRaidRoom(role);
  const has = (kind: string, id: string) => room.teams.some((team) => team.kind === kind && team.gid === id);
  // Both ids must match in this order before the room changes. With a hired gid and an own gid
  // swapped, the request is refused.
  if (!has('hired', gid) || !has('own', other)) refuse(NO_TEAM);
  room.setFollowed(gid, other);
});
