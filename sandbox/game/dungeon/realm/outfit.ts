import { gearLevelOn } from '../../../tables/dungeons/realm.ts';
import { GearQuality } from '../../../tables/gear.ts';
import type { Role } from '../../characters/role.ts';
import { dress } from '../../items/outfits.ts';

const { RARE, EPIC, LEGEND } = GearQuality;
/** From which floors on everybody wears better things. */
const [FIRST_EPIC, FIRST_LEGEND] = [5, 12];

/** Who has less than this would hold others up there. `power`: what the place asks for. */
export const powerOn = (power: number, floor = 1): number => power * (1 + (floor - 1) / 40);

/** What somebody wears who has climbed as high as that. */
export function dressFor(role: Role, floor: number): void {
  dress(role, gearLevelOn(floor), floor >= FIRST_LEGEND ? LEGEND : floor >= FIRST_EPIC ? EPIC : RARE);
}
