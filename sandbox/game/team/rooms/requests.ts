import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { checkWaiting } from '../../dungeon/rooms/check-place.ts';
import { findRoom, ledBy } from '../../dungeon/rooms/checks.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import type { Room } from '../../dungeon/rooms/room.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { RaidRoom } from './raid-room.ts';

const NO_RAID = addReason(11432, 'You gather for no raid.');
const NO_TEAM = addReason(11433, 'That team has left.');

const asRaid = (room: Room): RaidRoom => (room instanceof RaidRoom ? room : refuse(NO_RAID));

/** The room for a raid that he leads: only he hires teams and sends them away. */
export const raidLedBy = (role: Role): RaidRoom => asRaid(ledBy(role));

/** Sends a hired team home, by the id of its company. */
export function dismissCompany(role: Role, gid: string): void {
  const room = raidLedBy(role);
  checkWaiting(room);
  room.dismiss(gid);
}

on(MsgId.C2S_720, (_player, { strValue: gid, strValue2: roomId }) => {
  const members = asRaid(findRoom(roomId)).membersOf(gid);
  return { players: members.length ? members.map(describeMember) : refuse(NO_TEAM) };
});

on(MsgId.C2S_1013, ({ role }, { strValue: gid, strValue2: other }) => {
  const room = raidLedBy(role);
  const has = (kind: string, id: string) => room.teams.some((team) => team.kind === kind && team.gid === id);
  if (!has('hired', gid) || !has('own', other)) refuse(NO_TEAM);
  room.follow(gid, other);
});
