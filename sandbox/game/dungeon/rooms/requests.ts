/*
 * Answers what players send about teams: listing, opening, joining, the ready check, and the
 * leader's decisions. One handler often serves the numbers of several kinds of team, as the room
 * itself knows its kind. Checks come before changes, because a refusal is thrown and ends the
 * handler. The work itself is left to `Room`, the functions that let members in, and matchmaking.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { PERSONAL } from '../party.ts';
import { checkEntry } from '../runs/entry.ts';
import { checkPlace } from './check-place.ts';
import { checkFree, checkJoining, checkTerms, currentRoom, findRoom, roomLedBy } from './checks.ts';
import { describeInList, describeRoom, describeTo } from './describe.ts';
import { isRealm, kindOf } from './kinds.ts';
import { endSearch, startSearch } from './matching.ts';
import type { Room } from './room.ts';
import { asMember, letAllIn, letIn, openRoom, roomOf, rooms } from './rooms.ts';

const NO_MODE = addReason(11174, 'Select at least one loot mode for matchmaking');
const NO_MATCH = addReason(11177, 'For the Secret Realm you form a team, or join one.');
const TOO_LATE = addReason(11175, 'That was too late.');
const NOT_WAITING = addReason(11176, 'He is no longer waiting.');
const MEMBER_IS_DEAD = addReason(11147, 'Somebody in your team has to get up first.');

/** Each request has three numbers: for dungeons, for the realm and for raids. */
const listRequests = { dungeon: MsgId.C2S_301, realm: MsgId.C2S_787, raid: MsgId.C2S_701 } as const;
for (const id of Object.values(listRequests))
  on(id, ({ role }) => {
    // A player also sees his own team when it is full or in a ready check. The kind has to fit the
    // request: a raid appears only in the answer to 701.
    const isListed = (room: Room) => (room.isOpen || room.has(role)) && listRequests[kindOf(room.terms.mapId)] === id;
    const listed = rooms().filter(isListed);
    // Teams with real players come first.
    listed.sort((a, b) => Number(b.players.length > 0) - Number(a.players.length > 0));
    return { room: listed.map((room) => describeInList(role, room)) };
  });

for (const id of [MsgId.C2S_302, MsgId.C2S_702] as const)
  on(id, ({ role }, wish) => describeRoom(openRoom(asMember(role), checkTerms(role, wish))));
on(MsgId.C2S_782, ({ role }, wish) => {
  // The loot mode is put in last, so it replaces any that the client sends.
  const terms = checkTerms(role, { ...wish, allocationType: PERSONAL });
  return describeRoom(openRoom(asMember(role), terms));
});

for (const id of [MsgId.C2S_303, MsgId.C2S_790, MsgId.C2S_703] as const)
  on(id, ({ role }, { str }) => describeTo(role, findRoom(str)));

for (const id of [MsgId.C2S_304, MsgId.C2S_783, MsgId.C2S_704] as const)
  on(id, ({ role }, { roomId, pwd, iszhuzhan }) => {
    const room = findRoom(roomId);
    const member = { ...asMember(role), isSupport: iszhuzhan === 1 };
    // Runs before the application too, so a player who may not join never reaches the leader's
    // list.
    checkJoining(member, room, pwd);
    if (room.mustApply) room.apply(member);
    else letIn(room, member);
  });

for (const id of [MsgId.C2S_322, MsgId.C2S_785, MsgId.C2S_716] as const)
  on(id, ({ role }, { str }) => {
    findRoom(str).withdraw(role);
  });

// Requests of members

for (const id of [MsgId.C2S_305, MsgId.C2S_793, MsgId.C2S_705] as const)
  on(id, ({ role }) => {
    const room = currentRoom(role);
    if (!room.check) refuse(TOO_LATE);
    // Has to come before `accept`, since the last confirmation makes the team set out at once.
    room.checkComing(role);
    room.accept(role);
  });

for (const id of [MsgId.C2S_306, MsgId.C2S_784, MsgId.C2S_706] as const)
  on(id, ({ role }) => roomOf(role)?.leave(role));

for (const id of [MsgId.C2S_317, MsgId.C2S_795, MsgId.C2S_715] as const)
  on(id, ({ role }) => ({ it: currentRoom(role).timeLeft(Date.now()) }));

// Requests of leaders

for (const id of [MsgId.C2S_307, MsgId.C2S_791, MsgId.C2S_707] as const)
  on(id, ({ role }, { playerId }) => {
    // A player without a team has nothing to close, which is no error.
    const room = playerId || roomOf(role) ? roomLedBy(role) : undefined;
    // Without `playerId` the whole team is closed. The leader's own id and the id of somebody who
    // isn't a member do nothing.
    const member = room?.find(playerId);
    if (!playerId) room?.close();
    else if (member && member.role !== role) room?.remove(member.role);
  });

for (const id of [MsgId.C2S_309, MsgId.C2S_797, MsgId.C2S_709] as const)
  on(id, ({ role }) => {
    const room = roomLedBy(role);
    room.checkComing(role);
    if (room.isSomebodyDown) refuse(MEMBER_IS_DEAD);
    // A check that is already running keeps its end and its confirmations.
    if (!room.check) room.startReadyCheck(Date.now());
  });

/**
 * The client also sends this while the player looks at another team, to update the red dot of the player's own team.
 */
for (const id of [MsgId.C2S_313, MsgId.C2S_786, MsgId.C2S_713] as const)
  on(id, ({ role }) => roomLedBy(role).describeApplicants());

for (const id of [MsgId.C2S_312, MsgId.C2S_794, MsgId.C2S_712] as const)
  on(id, ({ role }, { strValue: applicantId, intValue }) => {
    const room = roomLedBy(role);
    // An empty id means all applicants; then an empty list is no error.
    const asked = [...room.applicants.values()].filter((one) => !applicantId || one.role.id === applicantId);
    if (!asked.length && applicantId) refuse(NOT_WAITING);
    // Tests with the first applicant who fits, so that one without a place doesn't block the
    // others. If nobody fits, the first one is tested.
    if (intValue) checkPlace(room, asked.find((one) => room.hasPlaceFor(one)) ?? asked[0] ?? {});
    if (intValue) letAllIn(room, asked);
    else for (const one of asked) room.withdraw(one.role);
  });

for (const id of [MsgId.C2S_316, MsgId.C2S_796, MsgId.C2S_714] as const)
  on(id, ({ role }, { strValue, intValue }) => {
    const room = roomLedBy(role);
    room.isAutomatic = intValue === 1;
    // Those already waiting are let in now, as the setting is otherwise read only when somebody
    // joins. The leader gets the list after that.
    if (room.isAutomatic) letAllIn(room, [...room.applicants.values()]);
    room.tellApplicants();
    return { strValue, intValue };
  });

for (const id of [MsgId.C2S_310, MsgId.C2S_710] as const)
  on(id, ({ role }, { mapId, types, type }) => {
    if (type) return endSearch(role);
    if (isRealm(mapId)) refuse(NO_MATCH);
    checkFree(role);
    checkEntry(role, { mapId, allocationType: 0 });
    if (!types.length) refuse(NO_MODE);
    // A repeated request replaces the search and starts its waiting time again.
    startSearch(role, mapId, types);
  });
