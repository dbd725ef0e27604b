import { gearLevelOn } from '../../../tables/dungeons/realm.ts';
import { GearQuality } from '../../../tables/gear.ts';
import type { Role } from '../../characters/role.ts';
import { wearFullSet } from '../../items/gear-sets.ts';

const { RARE, EPIC, LEGEND } = GearQuality;
/** Floors from which simulated players wear epic and legendary gear. */
const [FIRST_EPIC, FIRST_LEGEND] = [5, 12];

/**
 * Power that a member should have on this floor, so that the team isn't held up. `power`: the dungeon's requirement.
 */
export const powerNeededOn = (power: number, floor = 1): number => power * (1 + (floor - 1) / 40);

/** Gives a character the gear of players who have reached this floor. */
export function dressForFloor(role: Role, floor: number): void {
  wearFullSet(role, gearLevelOn(floor), floor >= FIRST_LEGEND ? LEGEND : floor >= FIRST_EPIC ? EPIC : RARE);
}
