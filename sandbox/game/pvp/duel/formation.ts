/*
 * Lets a player fill the slots of his duel teams and choose a set of skills for each of his
 * characters. The handlers share the formation that formationOf returns for the asking character:
 * one changes a slot, one lists the family with its sets, and one stores a choice. An id from the
 * client has to pass requireOwnCharacter before it is placed or given a set.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Role } from '../../characters/role.ts';
import { skillSetsOf } from '../../dungeon/companions/partners.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import { familyOf } from '../../growth/account.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { describeTeams } from './describe.ts';
import { formationOf } from './teams.ts';

const NO_PLACE = addReason(12030, 'There is no such place.');
const TAKEN = addReason(12031, 'This slot is taken.');
const STRANGE = addReason(12032, 'Only your own characters fight in your teams.');
const ELSEWHERE = addReason(12033, 'This character stands in one of your teams already.');
const NO_SET = addReason(12034, 'This character has no such set of skills.');

const REMOVES = 1;

const requireOwnCharacter = (role: Role, id: string): Role =>
  familyOf(role)?.find((one) => one.id === id) ?? refuse(STRANGE);

on(MsgId.C2S_1104, ({ role }, { intValue, intValue2: team, intValue3: place, strValue: id }) => {
  const formation = formationOf(role);
  const { teams } = formation;
  // An empty slot holds '', which ?? lets through. Only a team or place that doesn't exist gives
  // undefined and is refused.
  const before = teams[team]?.[place] ?? refuse(NO_PLACE);
  if (intValue === REMOVES) {
    formation.put(team, place, '');
    return;
  }
  requireOwnCharacter(role, id);
  if (before) refuse(TAKEN);
  // All teams are searched, so a character must leave its old slot before it can take another,
  // even within one team.
  if (teams.flat().includes(id)) refuse(ELSEWHERE);
  formation.put(team, place, id);
  role.player?.push(MsgId.S2C_1103, describeTeams(role.id, true));
});

on(MsgId.C2S_1118, ({ role }) => {
  const family = familyOf(role) ?? [role];
  // The lists below keep the order of the family, so one index means one character in all of them.
  // Without a stored choice, 0 is sent.
  const { programs } = formationOf(role);
  return {
    players: family.map((one) => describeMember({ role: one })),
    skillPrograms: family.map((one) => ({ list: skillSetsOf({ role: one }) })),
    chosenPrograms: family.map(({ id }) => programs.get(id) ?? 0),
  };
});

on(MsgId.C2S_1119, ({ role }, { intValue: program, strValue }) => {
  const one = requireOwnCharacter(role, strValue);
  if (!skillSetsOf({ role: one }).some(({ intValue }) => intValue === program)) refuse(NO_SET);
  formationOf(role).programs.set(one.id, program);
});
