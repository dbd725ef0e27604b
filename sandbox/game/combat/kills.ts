import { moments } from '../characters/moments.ts';
import type { Role } from '../characters/role.ts';
import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import type { Region } from '../world/region.ts';
import { type Fighter, isCharacter, isFighter, isMonster } from './fighter.ts';
import { rewardOf } from './rules.ts';

/** Who has done so much of the harm gets something out of it. */
const SHARE = 0.2;

export interface Kill {
  monster: Monster;
  /** Whoever did most stands first. */
  killers: readonly Character[];
}

/** The same of a character. */
export interface Defeat {
  loser: Character;
  killers: readonly Character[];
}

export function killOf(monster: Monster): Kill {
  const { region } = monster;
  return { monster, killers: region.keeper ? playersIn(region, monster) : culpritsOf(monster) };
}

/** Of whoever is played by nobody, only his steward hears. */
export function tellKill({ monster, killers }: Kill): void {
  const played = killers.filter(({ steward }) => !steward);
  if (played.length) moments.strikesDown.tell({ monster, killers: played });
  for (const killer of killers) killer.steward?.fells(monster, killer);
}

export const defeatOf = (loser: Character): Defeat => ({ loser, killers: culpritsOf(loser).filter(isCharacter) });

function culpritsOf({ fight }: Fighter): Character[] {
  const harm = [...fight.harmBy];
  const all = harm.reduce((sum, [, amount]) => sum + amount, 0);
  const culprits = harm.filter(([, amount]) => amount >= all * SHARE).sort(([, a], [, b]) => b - a);
  return culprits.map(([fighter]) => fighter as Character);
}

/** In a party, whoever heals has his part in it too. */
function playersIn({ beings }: Region, { fight }: Monster): Character[] {
  const harmBy = (one: Character) => fight.harmBy.get(one) ?? 0;
  const players = [...beings].filter(isFighter).filter(isCharacter);
  return players.filter(({ role }) => role.player).sort((one, other) => harmBy(other) - harmBy(one));
}

/** Percent of experience that somebody gets more for whatever he brings down. Each feature that knows something adds it. */
export const lessons: ((role: Role) => number)[] = [];

/** What it brings to somebody. */
export function rewardFor(monster: Monster, { strength, role }: Character): ReturnType<typeof rewardOf> {
  const { exp, gold } = rewardOf(monster.strength.lv, monster.might, strength.lv);
  if (!exp || monster.region.keeper?.isWorth(monster, role) === false) return { exp: 0, gold };
  const more = lessons.reduce((sum, lesson) => sum + lesson(role), 0);
  return { exp: Math.round(exp * (1 + more / 100)), gold };
}

/** What somebody learns from a monster that has just fallen. */
export function experienceOf(monster: Fighter, fighter: Fighter): number {
  if (!isMonster(monster) || !killOf(monster).killers.includes(fighter as Character)) return 0;
  return rewardFor(monster, fighter as Character).exp;
}
