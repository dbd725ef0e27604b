import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import type { Role } from '../../characters/role.ts';
import { Duty, dutyOf, dutyOfPage } from '../../combat/duty.ts';
import { copyCharacter, pageFor, plansOf } from '../../dungeon/companions/copy-character.ts';
import { makePartner, originalOf } from '../../dungeon/companions/partners.ts';
import { isTaken } from '../../dungeon/rooms/find-stranger.ts';
import { type Member, PARTY_SIZE, type Room, type Seat } from '../../dungeon/rooms/room.ts';
import { randomBelow, shuffled } from '../../items/random.ts';
import { isOnMap, isSimulatedOnline, type SimulatedPlayer, simulatedPlayers } from '../../social/simulated-players.ts';
import type { RaidRoom } from './raid-room.ts';

/** Levels that a simulated member may be above the raid's level. Other players get an adjusted level. */
const LEVEL_RANGE = 8;
/** Fewest members that a simulated team leader brings. */
const MIN_BROUGHT = 2;
/** Number of members with each duty in a team of five. */
const dutyShares = [
  [Duty.GUARD, 1],
  [Duty.HEALER, 1],
  [Duty.STRIKER, 3],
] as const;

/** Returns the duty that a team lacks most. */
function missingDutyOf(roles: readonly Role[]): number {
  const duties = roles.map(dutyOf);
  const supply = dutyShares.map(([duty, share]) => duties.filter((one) => one === duty).length / share);
  return dutyShares[supply.indexOf(Math.min(...supply))]![0];
}

/** Returns a simulated player for the duty that the team lacks most, and the skill set for this duty. */
function findPlayerFor(
  members: readonly Member[],
  lv: number,
  persons: readonly SimulatedPlayer[],
): readonly [Role, number] {
  const duty = missingDutyOf(members.map(({ role }) => role));
  for (const { role } of persons) {
    const does = (set: number) => dutyOfPage(role.vocation, pageFor(role, set, lv)) === duty;
    const skillSet = plansOf(role).findIndex((_, set) => does(set));
    if (skillSet >= 0) return [role, skillSet];
  }
  return [persons[0]!.role, 0];
}

/** Returns simulated players who aren't in the lobby yet, not even as somebody's partner. */
function playersOutside(members: readonly Member[]): SimulatedPlayer[] {
  const there = new Set(members.map(({ role }) => originalOf(role.id)));
  return shuffled(simulatedPlayers()).filter(({ id }) => !there.has(id));
}

/** Finds a simulated player for a raid, who either leads a team of three to five or comes alone as a supporter. */
export function findRaider({ terms, members }: Pick<Room, 'terms' | 'members'>, { isSupport }: Seat): Member {
  const { lv } = allDungeons.get(terms.mapId)!;
  const isNear = (one: Pick<SimulatedPlayer, 'lv'>) => one.lv >= lv && one.lv <= lv + LEVEL_RANGE;
  const isBusy = ({ id }: SimulatedPlayer) => isOnMap(id) || isTaken(id);
  const rank = (one: SimulatedPlayer) =>
    Number(!isNear(one)) + Number(!isSimulatedOnline(one)) * 2 + Number(isBusy(one)) * 4;
  const ranks = new Map(playersOutside(members).map((one) => [one, rank(one)]));
  const candidates = [...ranks.keys()].sort((a, b) => ranks.get(a)! - ranks.get(b)!);
  const [original, skillSet] = findPlayerFor(members, lv, candidates);
  const level = isNear(original.record) ? original.record.lv : lv + randomBelow(LEVEL_RANGE);
  const role = copyCharacter(original, original.id, level, skillSet);
  const raider: Member = { role, skillSet, isPlayer: false, isSupport };
  if (isSupport) return raider;
  const brings: Member[] = [];
  const count = MIN_BROUGHT + randomBelow(PARTY_SIZE - MIN_BROUGHT);
  while (brings.length < count) brings.push(findTeamMate([...members, raider, ...brings], role));
  return { ...raider, brings };
}

/** Finds a simulated player for another player's team. */
export function findTeamMate(members: readonly Member[], master: Role): Member {
  const [original, skillSet] = findPlayerFor(members, master.record.lv, playersOutside(members));
  return { ...makePartner(original, master, skillSet), isPlayer: false };
}

const leadsSimulatedTeam = ({ isPlayer, master, hired, isSupport }: Member): boolean =>
  !(isPlayer || master || hired || isSupport);

/** Returns the leader of a simulated team that has a free place. */
export const findIncompleteTeam = (room: RaidRoom): Role | undefined =>
  room.members.find((one) => leadsSimulatedTeam(one) && room.hasPlaceFor({ master: one.role }))?.role;
