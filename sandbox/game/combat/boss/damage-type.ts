import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import type { BossResistances } from '../../../tables/dungeons/moves.ts';

type DamageType = Exclude<keyof BossResistances, 'hit' | 'dodge' | 'critical'>;

/** Effects of attacks with a weapon. For all other skills, the colour in the effect's name tells the type of damage. */
const WEAPON_EFFECT = /^(slash|shot)_/;
const TYPE_BY_COLOUR = {
  fire: 'fire',
  frost: 'frost',
  rose: 'arcane',
  leaf: 'nature',
  dusk: 'shadow',
  sun: 'holy',
} as const;

/** Returns a skill's type of damage, which decides the defence that counts against it. */
export function damageTypeOf({ selfEffect, hitEffect, bulletEffect }: SkillDataRow): DamageType {
  const names = [...selfEffect, ...bulletEffect, ...hitEffect].map(([name = '']) => name);
  const colour = names[0]?.split('_').at(-1) as keyof typeof TYPE_BY_COLOUR;
  return names.some((name) => WEAPON_EFFECT.test(name)) ? 'armor' : (TYPE_BY_COLOUR[colour] ?? 'armor');
}
