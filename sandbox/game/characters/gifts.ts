import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { isOf } from '../../tables/race-skills.ts';
import { type Fighter, isCharacter, isMonster } from '../combat/fighter.ts';
import { below } from '../items/luck.ts';
import type { Values } from './attributes.ts';
import type { Role } from './role.ts';

type Born = Pick<Role, 'race'>;

// What the gifts of the peoples do, wherever something is reckoned.

const STEPS = 20_000;

/** Sylvans go five steps in the time of four, and stonehorns carry ten things more. */
export const bornWith = (race: number): Values => ({
  net_speed: isOf('sylvan', { race }) ? STEPS * 1.25 : STEPS,
  net_packExpand: isOf('stonehorn', { race }) ? 10 : 0,
});

const FIERY = /ash|cinder|slag|scorch/;

const isFire = (caster: Fighter, { hitEffect, areaEffect }: SkillDataRow): boolean =>
  (isMonster(caster) && FIERY.test(caster.row.resId)) ||
  [...hitEffect, ...areaEffect].some(([name]) => name?.endsWith('_fire'));

/** The part of a blow that his gift lets through. */
export function passingGift(target: Fighter, caster: Fighter, row: SkillDataRow): number {
  if (!isCharacter(target)) return 1;
  // The first one of a fight glances off.
  if (isOf('dwarf', target.role)) return target.fight.harmBy.size ? 1 : 0;
  return isOf('ashborn', target.role) && isFire(caster, row) ? 0.5 : 1;
}

/** Falls and gets up again, once in a fight. */
export const hasSecondWind = (role: Born): boolean => isOf('human', role);

/** How much more food, herbs and potions do for him. */
export const relish = (role: Born): number => (isOf('fenfolk', role) ? 4 / 3 : 1);

/** Ore and crystals. */
const PARTS = ['I0030004', 'I0030005'];

/** How many he finds where others find one. */
export const findsOf = (role: Born, tempId: string): number =>
  isOf('tinker', role) && PARTS.includes(tempId) && !below(4) ? 2 : 1;
