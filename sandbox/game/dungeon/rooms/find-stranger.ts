/*
 * Fills a place in a team with a simulated player who is online, free, of a fitting level and
 * strong enough, or makes up a new character if there is none. The choice depends on the duties
 * that the team still lacks, and on the power that its dungeon and floor ask for. The person found
 * is only returned, so the caller has to add them to the team.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { passersBy, vocations } from '../../../tables/characters.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { GearQuality, gearLevelAt } from '../../../tables/gear.ts';
import { newRole } from '../../characters/new-role.ts';
import type { Role } from '../../characters/role.ts';
import { batchStrengthChanges, restoreHealth } from '../../characters/strength.ts';
import { classHasDuty, Duty, dutyOf, dutyOfPage } from '../../combat/duty.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import { pickRandom, randomBelow, shuffled } from '../../items/random.ts';
import {
  characterSetups,
  isOnMap,
  isSimulatedOnline,
  type SimulatedPlayer,
  simulatedPlayers,
} from '../../social/simulated-players.ts';
import { fillTalentPage, unlockedPagesAt } from '../../social/talent-pages.ts';
import { dressForFloor, powerNeededOn } from '../realm/floor-gear.ts';
import { rowOf } from './kinds.ts';
import { type Member, PARTY_SIZE, type Room } from './room.ts';
import { asMember, rooms } from './rooms.ts';

/** Levels that a simulated player may be above the dungeon's. */
const MAX_LEVELS_ABOVE = 8;

/**
 * Returns a simulated player for a team. The last places are kept for a guard and a healer. If nobody fits, a new
 * character is made.
 */
export function findStranger({ terms, members }: Pick<Room, 'terms' | 'members'>): Member {
  // The dungeon must be in the tables, otherwise this line throws.
  const { lv } = allDungeons.get(terms.mapId)!;
  const power = powerNeededOn(rowOf(terms.mapId)!.zhanli, terms.ceng);
  const missing = [Duty.GUARD, Duty.HEALER].filter((duty) => !members.some(({ role }) => dutyOf(role) === duty));
  // Any duty will do while more places are free than duties are missing. If guard and healer are
  // both missing, three free places allow anybody, but two allow only those duties. The team needs
  // a free place: if it's full and has both, no duty is left to choose from.
  const duties: readonly number[] = missing.length < PARTY_SIZE - members.length ? Object.values(Duty) : missing;
  const isHere = ({ id }: SimulatedPlayer) => members.some(({ role }) => role.id === id);
  const isFree = (person: SimulatedPlayer) =>
    isSimulatedOnline(person) && !isOnMap(person.id) && !isTaken(person.id) && !isHere(person);
  // Shuffled, so that `find` doesn't pick the same person each time. The class is only a first
  // sieve: the duty that the person has at present must fit too. A dungeon of level 60 takes
  // levels 60 to 68.
  const person = shuffled(simulatedPlayers())
    .filter((one) => one.lv >= lv && one.lv <= lv + MAX_LEVELS_ABOVE && isFree(one))
    .filter(({ vocation }) => duties.some((duty) => classHasDuty(duty, vocation)))
    .find(({ role }) => duties.includes(dutyOf(role)) && role.netData.getNumber(NET_ATT.net_zhanli) >= power);
  // If guard and healer are both missing, the last entry makes the new character a healer.
  const role = person?.role ?? makeStranger(lv, duties.at(-1)!, terms.ceng);
  restoreHealth(role);
  return asMember(role, false);
}

/** Whether a simulated player is in a team already, or has applied to join a team. */
export const isTaken = (id: string): boolean =>
  rooms().some((room) => room.find(id) || [...room.applicants.keys()].some((role) => role.id === id));

function makeStranger(lv: number, duty: number, floor?: number): Role {
  const pages = Array.from({ length: unlockedPagesAt(lv) }, (_, i) => i + 1);
  // Pairs every class with every unlocked page, both numbered from 1, so that the next line can
  // pick a pair with the wanted duty.
  const ways = vocations.flatMap((_, i) => pages.map((page) => ({ vocation: i + 1, page })));
  const { vocation, page } = pickRandom(ways.filter((way) => dutyOfPage(way.vocation, way.page) === duty));
  const role = newRole({ serverId: 's1', name: pickRandom(passersBy), race: 1 + randomBelow(7), vocation, lv });
  batchStrengthChanges(role, () => {
    for (const equip of characterSetups) equip(role);
    // Without a floor, or with floor 0, the gear follows the character's level.
    if (floor) dressForFloor(role, floor);
    else wearFullSet(role, gearLevelAt(lv), GearQuality.RARE);
    fillTalentPage(role, page);
  });
  return role;
}
