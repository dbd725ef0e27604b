/*
 * Answers the client's dungeon requests: entering alone, leaving, finding the way to a boss, and
 * asking about members and bosses. Most handlers get the run through currentRun, which refuses
 * when there is none, so the code after it can rely on a run. Entering goes through a map of
 * entrance functions that other modules can extend.
 */
import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { leaveDungeon } from './outside.ts';
import { runOf, soloParty, startRun } from './runs.ts';

const WITH_OTHERS = addReason(11156, 'Nobody gets in there alone: form a team first.');
const NOT_IN_DUNGEON = addReason(11157, 'You are not in a dungeon.');
const ALREADY_INSIDE = addReason(11158, 'You are in a dungeon already.');
const GONE = addReason(11159, 'Nobody is there any more.');

export const currentRun = (role: Role) => runOf(role) ?? refuse(NOT_IN_DUNGEON);

/** Functions by map that let in a player who comes alone, or throw a refusal. */
export const soloEntrances = new Map<string, (role: Role) => void>();
// Heroic dungeons get no entrance here, so a request for one is refused with WITH_OTHERS unless an
// entrance has been added elsewhere.
for (const { id, isHeroic } of allDungeons.values()) {
  if (!isHeroic) soloEntrances.set(id, (role) => void startRun(soloParty(role, id)));
}

on(MsgId.C2S_209, ({ role }, { str: mapId }) => {
  if (runOf(role)) refuse(ALREADY_INSIDE);
  const enter = soloEntrances.get(mapId) ?? refuse(WITH_OTHERS);
  enter(role);
});

on(MsgId.C2S_214, ({ role }) => {
  const run = runOf(role);
  if (run) run.release(role);
  else if (isDungeon(role.place.mapId)) leaveDungeon(role);
});

on(MsgId.C2S_319, ({ role }, { str: bossId }) => {
  const visitor = playedCharacters.get(role);
  const cell = visitor && currentRun(role).findGoal(bossId, visitor, Date.now());
  // There is no cell if the role has no played character, the boss id is unknown, or nothing lives
  // in the halls up to that boss.
  if (!cell) refuse(GONE);
  return { it1: cell.x, it2: cell.y };
});

for (const id of [MsgId.C2S_320, MsgId.C2S_789] as const)
  on(id, ({ role }) => currentRun(role).describeMembers(role, Date.now()));
on(MsgId.C2S_321, ({ role }) => currentRun(role).describeBosses(Date.now()));
on(MsgId.C2S_798, ({ role }) => currentRun(role).describeBosses(Date.now()));

/** Returns the cell of a team member. `it3` is 0 if the member has left. */
on(MsgId.C2S_342, ({ role }, { str2: id }) => {
  const run = currentRun(role);
  const leader = run.members.find((member) => member.id === id);
  // A member who has lost the connection counts as away too, and an unknown id gets the same
  // zeros.
  if (!leader || run.isAway(leader.role)) return { it1: 0, it2: 0, it3: 0 };
  const { x, y } = leader.cellAt(Date.now());
  return { it1: x, it2: y, it3: 1 };
});
