/*
 * Keeps the partners that a leader has chosen for each mode of the illusion realm, and answers the
 * requests that list, add, remove or change them. A partner has to be offered in a list before he
 * can be added. `partnersIn` is the way to read a team, also for the code that starts a floor,
 * because it first brings the partners to the leader's level.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { isMode, MODES, type Mode, realmGrounds } from '../../../tables/illusion-grounds.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { findPartner, partnersFor, skillSetsOf } from '../../dungeon/companions/partners.ts';
import type { Fellow } from '../../dungeon/party.ts';
import { describeMember } from '../../dungeon/rooms/describe.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const UNKNOWN = addReason(11821, 'There is no such mirror.');
const NO_PLACE = addReason(11822, 'Your team is too large for this mirror.');
const NOBODY = addReason(11823, "These partners can't come along.");

export const modeFor = (mode: number): Mode => (isMode(mode) ? mode : refuse(UNKNOWN));

/** Partners of each leader by mode and id, and the ids of the partners who were offered to the leader. */
const realmTeamsOf = oneForEach((_leader: Role) => ({
  teams: new Map<Mode, Map<string, Fellow>>(MODES.map((mode) => [mode, new Map()])),
  offers: new Set<string>(),
}));

/** Returns the leader's partners in a mode, at the leader's current level. */
export function partnersIn(leader: Role, mode: Mode): Fellow[] {
  const team = realmTeamsOf(leader).teams.get(mode)!;
  // Replacing or deleting the current entry while iterating a Map is allowed, and a replaced key
  // keeps its place, so the order of the team is stable.
  for (const [id, { role, skillSet }] of team) {
    if (role.record.lv === leader.record.lv) continue;
    // A partner whose level differs is made anew with the same id and skill set. If he can't be
    // found any more, he drops out of the team.
    const risen = findPartner(leader, id, skillSet);
    if (risen) team.set(id, risen);
    else team.delete(id);
  }
  return [...team.values()];
}

/**
 * Both lists have the same order, so an index means the same member in each. The leader has no
 * master and gets an empty list of skill sets.
 */
const describe = (members: readonly Pick<Fellow, 'role' | 'master'>[]) => ({
  players: members.map(describeMember),
  skillPrograms: members.map(({ role, master }) => ({ list: master ? skillSetsOf({ role }) : [] })),
});

const describeTeam = (leader: Role, mode: Mode) => describe([{ role: leader }, ...partnersIn(leader, mode)]);

on(MsgId.C2S_944, ({ role }, { it1: mode }) => describeTeam(role, modeFor(mode)));

/** Returns possible partners. Partners who are in the team already come first. */
on(MsgId.C2S_945, ({ role }, { str: mapId }) => {
  const [mode] = [...realmGrounds].find(([, { id }]) => id === mapId) ?? refuse(UNKNOWN);
  const team = partnersIn(role, mode);
  const others = partnersFor(role, (id) => team.some((one) => one.role.id.startsWith(id)));
  // Compares exact role ids, so that a team member whom `partnersFor` returns as well isn't listed
  // twice.
  const partners = [...team, ...others.filter((one) => !team.some((mate) => mate.role.id === one.role.id))];
  // Offers are shared by the modes and are not withdrawn here: a partner listed for mode 3 can
  // also be added in mode 5.
  for (const partner of partners) realmTeamsOf(role).offers.add(partner.role.id);
  return describe(partners);
});

function setPartner(leader: Role, mode: Mode, id: string, skillSet: number): void {
  const { teams } = realmTeamsOf(leader);
  // `refuse` throws before `set` runs, so a failed change leaves the earlier entry in place.
  teams.get(mode)!.set(id, findPartner(leader, id, skillSet) ?? refuse(NOBODY));
}

on(MsgId.C2S_946, ({ role }, { strValue: id, intValue: skillSet, intValue2 }) => {
  const mode = modeFor(intValue2);
  const { teams, offers } = realmTeamsOf(role);
  const team = teams.get(mode)!;
  if (!offers.has(id)) refuse(NOBODY);
  // The mode is the team's size with the leader: mode 3 allows two partners, mode 1 none. A
  // partner who is in the team already can be set again even when it is full.
  if (!team.has(id) && team.size >= mode - 1) refuse(NO_PLACE);
  setPartner(role, mode, id, skillSet);
  return describeTeam(role, mode);
});

on(MsgId.C2S_947, ({ role }, { strValue: id, intValue }) => {
  const mode = modeFor(intValue);
  realmTeamsOf(role).teams.get(mode)!.delete(id);
  return describeTeam(role, mode);
});

on(MsgId.C2S_948, ({ role }, { strValue: id, intValue, intValue2: skillSet }) => {
  const mode = modeFor(intValue);
  // No look at the offers is needed, since a partner enters the team only after that check.
  if (!realmTeamsOf(role).teams.get(mode)!.has(id)) refuse(NOBODY);
  setPartner(role, mode, id, skillSet);
});
