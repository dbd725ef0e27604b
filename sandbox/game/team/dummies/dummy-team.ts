import { MsgId } from '../../../../src/net/message-proto.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { findPartner } from '../../dungeon/companions/partners.ts';
import type { Fellow } from '../../dungeon/party.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import { FULL } from '../../dungeon/rooms/room.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const NO_PLACE = addReason(11184, 'Your team is complete.');
const NOBODY = addReason(11185, "These partners can't come along.");

/** With whom somebody would strike a training dummy, by their ids. */
export const teamOf = oneForEach((_leader: Role) => new Map<string, Fellow>());

export const describeTeam = (leader: Role) => ({
  playerInfo: [{ role: leader }, ...teamOf(leader).values()].map(describeMember),
  leaderId: leader.id,
});

function take(leader: Role, id: string, skillSet: number): void {
  teamOf(leader).set(id, findPartner(leader, id, skillSet) ?? refuse(NOBODY));
}

on(MsgId.C2S_1071, ({ role }) => describeTeam(role));

on(MsgId.C2S_1073, ({ role }, { strValue: id, intValue2: skillSet }) => {
  const team = teamOf(role);
  if (!team.has(id) && team.size >= FULL - 1) refuse(NO_PLACE);
  take(role, id, skillSet);
  return describeTeam(role);
});

on(MsgId.C2S_1074, ({ role }, { strValue: id }) => {
  teamOf(role).delete(id);
  return describeTeam(role);
});

/** Also of somebody who isn't in the team yet: that choice is the client's. */
on(MsgId.C2S_1081, ({ role }, { strValue: id, intValue: skillSet }) => {
  if (teamOf(role).has(id)) take(role, id, skillSet);
});
