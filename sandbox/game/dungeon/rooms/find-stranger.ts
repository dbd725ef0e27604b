import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { passersBy, vocations } from '../../../tables/characters.ts';
import { places } from '../../../tables/dungeons/places.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { changeAtOnce, restore } from '../../characters/strength.ts';
import { canDo, Duty, dutyOf, dutyOn } from '../../combat/duty.ts';
import { below, pick, shuffled } from '../../items/luck.ts';
import { dress } from '../../items/outfits.ts';
import { isAwake, isOutside, outfitters, type Person, people } from '../../social/people.ts';
import { pagesOf, studyPage } from '../../social/studies.ts';
import { dressForFloor, powerNeededOn } from '../realm/outfit.ts';
import { rowOf } from './kinds.ts';
import { FULL, type Member, type Room } from './room.ts';
import { asMember, rooms } from './rooms.ts';

/** Levels that a simulated player may be above the dungeon's. */
const MAX_LEVELS_ABOVE = 8;

/**
 * Returns a simulated player for a team. The last places are kept for a guard and a healer. If nobody fits, a new
 * character is made.
 */
export function findStranger({ terms, members }: Pick<Room, 'terms' | 'members'>): Member {
  const { lv } = places.get(terms.mapId)!;
  const power = powerNeededOn(rowOf(terms.mapId)!.zhanli, terms.ceng);
  const missing = [Duty.GUARD, Duty.HEALER].filter((duty) => !members.some(({ role }) => dutyOf(role) === duty));
  const duties: readonly number[] = missing.length < FULL - members.length ? Object.values(Duty) : missing;
  const isHere = ({ id }: Person) => members.some(({ role }) => role.id === id);
  const isFree = (person: Person) => isAwake(person) && !isOutside(person.id) && !isTaken(person.id) && !isHere(person);
  const person = shuffled(people())
    .filter((one) => one.lv >= lv && one.lv <= lv + MAX_LEVELS_ABOVE && isFree(one))
    .filter(({ vocation }) => duties.some((duty) => canDo(duty, vocation)))
    .find(({ role }) => duties.includes(dutyOf(role)) && role.netData.getNumber(NET_ATT.net_zhanli) >= power);
  const role = person?.role ?? makeStranger(lv, duties.at(-1)!, terms.ceng);
  restore(role);
  return asMember(role, false);
}

/** Whether a simulated player is in a team already, or has applied to join a team. */
export const isTaken = (id: string): boolean =>
  rooms().some((room) => room.find(id) || [...room.applicants.keys()].some((role) => role.id === id));

function makeStranger(lv: number, duty: number, floor?: number): Role {
  const pages = Array.from({ length: pagesOf(lv) }, (_, i) => i + 1);
  const ways = vocations.flatMap((_, i) => pages.map((page) => ({ vocation: i + 1, page })));
  const { vocation, page } = pick(ways.filter((way) => dutyOn(way.vocation, way.page) === duty));
  const role = newRole({ serverId: 's1', name: pick(passersBy), race: 1 + below(7), vocation, lv });
  changeAtOnce(role, () => {
    for (const equip of outfitters) equip(role);
    if (floor) dressForFloor(role, floor);
    else dress(role, gearLevelAt(lv), GearQuality.RARE);
    studyPage(role, page);
  });
  return role;
}
