import { places } from '../../../tables/dungeons/places.ts';
import type { Role } from '../../characters/role.ts';
import { Duty, dutyOf, dutyOn } from '../../combat/duty.ts';
import { makeLikeness, pageFor, plansOf } from '../../dungeon/companions/likeness.ts';
import { follow, originalOf } from '../../dungeon/companions/partners.ts';
import { isTaken } from '../../dungeon/rooms/find-stranger.ts';
import { FULL, type Member, type Room, type Seat } from '../../dungeon/rooms/room.ts';
import { below, shuffled } from '../../items/luck.ts';
import { isAwake, isOutside, type Person, people } from '../../social/people.ts';
import type { RaidRoom } from './raid-room.ts';

/** Levels that somebody may have above those for whom a raid is made. All others come as they would be then. */
const RANGE = 8;
/** So many come with somebody at least. */
const FEWEST = 2;
/** Of five, so many do that. */
const shares = [
  [Duty.GUARD, 1],
  [Duty.HEALER, 1],
  [Duty.STRIKER, 3],
] as const;

/** What they lack most. */
function dutyFor(roles: readonly Role[]): number {
  const duties = roles.map(dutyOf);
  const supply = shares.map(([duty, share]) => duties.filter((one) => one === duty).length / share);
  return shares[supply.indexOf(Math.min(...supply))]![0];
}

/** The first of them who does what they lack most, and with which of his sets of skills. */
function findFor(members: readonly Member[], lv: number, persons: readonly Person[]): readonly [Role, number] {
  const duty = dutyFor(members.map(({ role }) => role));
  for (const { role } of persons) {
    const does = (set: number) => dutyOn(role.vocation, pageFor(role, set, lv)) === duty;
    const skillSet = plansOf(role).findIndex((_, set) => does(set));
    if (skillSet >= 0) return [role, skillSet];
  }
  return [persons[0]!.role, 0];
}

/** Nobody is there twice, not even as somebody's partner. */
function othersThan(members: readonly Member[]): Person[] {
  const there = new Set(members.map(({ role }) => originalOf(role.id)));
  return shuffled(people()).filter(({ id }) => !there.has(id));
}

/** Somebody who brings a team of three to five into a raid, or comes alone to support the others. */
export function findRaider({ terms, members }: Pick<Room, 'terms' | 'members'>, { isSupport }: Seat): Member {
  const { lv } = places.get(terms.mapId)!;
  const isNear = (one: Pick<Person, 'lv'>) => one.lv >= lv && one.lv <= lv + RANGE;
  const isBusy = ({ id }: Person) => isOutside(id) || isTaken(id);
  const rank = (one: Person) => Number(!isNear(one)) + Number(!isAwake(one)) * 2 + Number(isBusy(one)) * 4;
  const ranks = new Map(othersThan(members).map((one) => [one, rank(one)]));
  const candidates = [...ranks.keys()].sort((a, b) => ranks.get(a)! - ranks.get(b)!);
  const [original, skillSet] = findFor(members, lv, candidates);
  const level = isNear(original.record) ? original.record.lv : lv + below(RANGE);
  const role = makeLikeness(original, original.id, level, skillSet);
  const raider: Member = { role, skillSet, isPlayer: false, isSupport };
  if (isSupport) return raider;
  const brings: Member[] = [];
  const count = FEWEST + below(FULL - FEWEST);
  while (brings.length < count) brings.push(findCompanion([...members, raider, ...brings], role));
  return { ...raider, brings };
}

/** Another one of those who live here, for somebody's team. */
export function findCompanion(members: readonly Member[], master: Role): Member {
  const [original, skillSet] = findFor(members, master.record.lv, othersThan(members));
  return { ...follow(original, master, skillSet), isPlayer: false };
}

const leadsStrangers = ({ isPlayer, master, hired, isSupport }: Member): boolean =>
  !(isPlayer || master || hired || isSupport);

/** A stranger whose team isn't complete. */
export const findShort = (room: RaidRoom): Role | undefined =>
  room.members.find((one) => leadsStrangers(one) && room.hasPlaceFor({ master: one.role }))?.role;
