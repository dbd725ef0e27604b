import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import { type Fighter, isMonster } from './fighter.ts';
import { rewardOf } from './rules.ts';

/** Who has done so much of the harm gets something out of it. */
const SHARE = 0.2;

export interface Kill {
  monster: Monster;
  /** Whoever did most stands first. */
  killers: readonly Character[];
}

/** Whoever wants to know when a monster has fallen adds himself. */
export const killListeners: ((kill: Kill) => void)[] = [];

export function killOf(monster: Monster): Kill {
  const harm = [...monster.fight.harmBy];
  const all = harm.reduce((sum, [, amount]) => sum + amount, 0);
  const killers = harm.filter(([, amount]) => amount >= all * SHARE).sort(([, a], [, b]) => b - a);
  return { monster, killers: killers.map(([fighter]) => fighter as Character) };
}

/** What somebody learns from a monster that has just fallen. */
export function experienceOf(monster: Fighter, fighter: Fighter): number {
  if (!isMonster(monster) || !killOf(monster).killers.includes(fighter as Character)) return 0;
  return rewardOf(monster.strength.lv, monster.might, fighter.strength.lv).exp;
}
