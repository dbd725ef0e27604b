import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import type { Body } from '../../../tables/dungeons/moves.ts';

type School = Exclude<keyof Body, 'hit' | 'dodge' | 'critical'>;

/** What is done with a weapon leaves a slash, or flies as a shot. Of all else the colour tells what it is. */
const WEAPON = /^(slash|shot)_/;
const SCHOOLS = {
  fire: 'fire',
  frost: 'frost',
  rose: 'arcane',
  leaf: 'nature',
  dusk: 'shadow',
  sun: 'holy',
} as const;

/** What keeps off the harm of a skill. */
export function schoolOf({ selfEffect, hitEffect, bulletEffect }: SkillDataRow): School {
  const names = [...selfEffect, ...bulletEffect, ...hitEffect].map(([name = '']) => name);
  const colour = names[0]?.split('_').at(-1) as keyof typeof SCHOOLS;
  return names.some((name) => WEAPON.test(name)) ? 'armor' : (SCHOOLS[colour] ?? 'armor');
}
