import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { isOfRace } from '../../tables/race-skills.ts';
import { type Fighter, isCharacter, isMonster } from '../combat/fighter.ts';
import { randomBelow } from '../items/random.ts';
import type { AttributeValues } from './attributes.ts';
import type { Role } from './role.ts';

type WithRace = Pick<Role, 'race'>;

// Effects of the racial abilities in fights, when items are used and when something is gathered.

const BASE_SPEED = 20_000;

/** Racial attributes at creation: sylvans are 25 % faster, and stonehorns have ten more bag slots. */
export const racialAttributes = (race: number): AttributeValues => ({
  net_speed: isOfRace('sylvan', { race }) ? BASE_SPEED * 1.25 : BASE_SPEED,
  net_packExpand: isOfRace('stonehorn', { race }) ? 10 : 0,
});

const FIRE_MONSTER_MODELS = /ash|cinder|slag|scorch/;

const isFire = (caster: Fighter, { hitEffect, areaEffect }: SkillDataRow): boolean =>
  (isMonster(caster) && FIRE_MONSTER_MODELS.test(caster.row.resId)) ||
  [...hitEffect, ...areaEffect].some(([name]) => name?.endsWith('_fire'));

/**
 * Factor for the damage that the target takes, by the target's race: dwarves ignore the first hit of a fight, ashborn
 * halve fire.
 */
export function racialDamageFactor(target: Fighter, caster: Fighter, row: SkillDataRow): number {
  if (!isCharacter(target)) return 1;
  if (isOfRace('dwarf', target.role)) return target.fight.harmBy.size ? 1 : 0;
  return isOfRace('ashborn', target.role) && isFire(caster, row) ? 0.5 : 1;
}

/** Whether the character gets up again after a death, once in a fight (humans). */
export const hasSecondWind = (role: WithRace): boolean => isOfRace('human', role);

/** Factor for what food, herbs and potions restore (fenfolk). */
export const foodFactor = (role: WithRace): number => (isOfRace('fenfolk', role) ? 4 / 3 : 1);

/** Items that tinkers sometimes find twice: ore and crystals. */
const ORE_AND_CRYSTAL_IDS = ['I0030004', 'I0030005'];

/** Number of items that the character finds in place of one: tinkers sometimes find two. */
export const foundCount = (role: WithRace, tempId: string): number =>
  isOfRace('tinker', role) && ORE_AND_CRYSTAL_IDS.includes(tempId) && !randomBelow(4) ? 2 : 1;
