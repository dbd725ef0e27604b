/*
 * Builds the party in a temporary RaidRoom, whose rules decide who still fits: it adds a raider,
 * completes that raider's team, and repeats until there are enough members or no place is left.
 */
import type { Requests } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import type { Party } from '../../dungeon/party.ts';
import { asMember } from '../../dungeon/rooms/rooms.ts';
import { removeFromMap } from '../../social/simulated-players.ts';
import { RaidRoom } from '../rooms/raid-room.ts';
import { findRaider, findTeamMate } from '../rooms/raiders.ts';

/**
 * Fills the teams of a raid with simulated players: first the leader's own team, then the other teams, and last the
 * supporters.
 */
export function fillRaidParty(leader: Role, mapId: string, count: number): Party {
  const room = new RaidRoom(leader, { mapId } as Requests[302]);
  let next = asMember(leader);
  for (;;) {
    room.add({ ...next, brings: [] });
    // The leader is a member too but not part of count, hence the > sign: a count of 29 is
    // complete at 30 members.
    const isComplete = () => room.members.length > count;
    while (!next.isSupport && !isComplete() && room.hasPlaceFor({ master: next.role }))
      room.add(findTeamMate(room.members, next.role));
    if (isComplete() || room.isFull) break;
    // Supporters are looked for only when the room has no place for another ordinary raider.
    next = findRaider(room, { isSupport: !room.hasPlaceFor({}) });
  }
  const fellows = room.members.filter(({ isPlayer }) => !isPlayer);
  for (const { role } of fellows) removeFromMap(role.id);
  return { mapId, leader, players: [leader], fellows, allocationType: 0, teamMode: 0, teams: room.teams };
}
