/*
 * Handles the requests by which a character puts together the partners for the training dummies.
 * They all work on the character's own map from trainingTeamOf, and all but the change of a skill
 * set answer with the team as it is afterwards.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { findPartner } from '../../dungeon/companions/partners.ts';
import type { Fellow } from '../../dungeon/party.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import { PARTY_SIZE } from '../../dungeon/rooms/room.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const NO_PLACE = addReason(11184, 'Your team is complete.');
const NOBODY = addReason(11185, "These partners can't come along.");

/** Partners whom a character takes to the training dummies, by the partners' ids. */
export const trainingTeamOf = oneForEach((_leader: Role) => new Map<string, Fellow>());

/**
 * The leader comes first, then the partners in the order they joined. Setting a partner again
 * keeps his position.
 */
export const describeTeam = (leader: Role) => ({
  playerInfo: [{ role: leader }, ...trainingTeamOf(leader).values()].map(describeMember),
  leaderId: leader.id,
});

function setPartner(leader: Role, id: string, skillSet: number): void {
  trainingTeamOf(leader).set(id, findPartner(leader, id, skillSet) ?? refuse(NOBODY));
}

on(MsgId.C2S_1071, ({ role }) => describeTeam(role));

on(MsgId.C2S_1073, ({ role }, { strValue: id, intValue2: skillSet }) => {
  const team = trainingTeamOf(role);
  // The leader takes one of the places. A partner who is already in the team passes even when it
  // is full, because he is only replaced.
  if (!team.has(id) && team.size >= PARTY_SIZE - 1) refuse(NO_PLACE);
  setPartner(role, id, skillSet);
  return describeTeam(role);
});

on(MsgId.C2S_1074, ({ role }, { strValue: id }) => {
  trainingTeamOf(role).delete(id);
  return describeTeam(role);
});

/** The client may also choose the skill set of a partner who isn't in the team. Such requests are ignored. */
on(MsgId.C2S_1081, ({ role }, { strValue: id, intValue: skillSet }) => {
  // Without this check, setPartner would add the partner and bypass the limit on the team's size.
  if (trainingTeamOf(role).has(id)) setPartner(role, id, skillSet);
});
