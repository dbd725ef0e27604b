import { characterEvents } from '../characters/events.ts';
import type { Role } from '../characters/role.ts';
import type { Character } from '../world/beings/characters.ts';
import type { Monster } from '../world/beings/monsters.ts';
import type { Region } from '../world/region.ts';
import { type Fighter, isCharacter, isFighter, isMonster } from './fighter.ts';
import { killRewardOf } from './rules.ts';

/** Share of the damage that a fighter must have done to get a reward. */
const MIN_DAMAGE_SHARE = 0.2;

export interface Kill {
  monster: Monster;
  /** Characters who get a reward, beginning with the most damage. */
  killers: readonly Character[];
}

/** Defeat of a character. */
export interface Defeat {
  loser: Character;
  killers: readonly Character[];
}

export function killOf(monster: Monster): Kill {
  const { region } = monster;
  return { monster, killers: region.keeper ? rewardedPlayers(region, monster) : rewardedKillers(monster) };
}

/** Notifies all features of a kill. For an AFK character, only the AFK manager (`steward`) is notified. */
export function reportKill({ monster, killers }: Kill): void {
  const played = killers.filter(({ afkRecorder: steward }) => !steward);
  if (played.length) characterEvents.killsMonster.tell({ monster, killers: played });
  for (const killer of killers) killer.afkRecorder?.recordKill(monster, killer);
}

export const defeatOf = (loser: Character): Defeat => ({ loser, killers: rewardedKillers(loser).filter(isCharacter) });

function rewardedKillers({ fight }: Fighter): Character[] {
  const harm = [...fight.harmBy];
  const all = harm.reduce((sum, [, amount]) => sum + amount, 0);
  const culprits = harm.filter(([, amount]) => amount >= all * MIN_DAMAGE_SHARE).sort(([, a], [, b]) => b - a);
  return culprits.map(([fighter]) => fighter as Character);
}

/**
 * Returns the players who get a reward for a monster in a dungeon: all players, so that healers aren't left out. The
 * player with the most damage comes first.
 */
function rewardedPlayers({ beings }: Region, { fight }: Monster): Character[] {
  const harmBy = (one: Character) => fight.harmBy.get(one) ?? 0;
  const players = [...beings].filter(isFighter).filter(isCharacter);
  return players.filter(({ role }) => role.player).sort((one, other) => harmBy(other) - harmBy(one));
}

/**
 * Functions that return a character's bonus to the experience from kills, in percent. Each feature with such a bonus
 * adds a function.
 */
export const experienceBonuses: ((role: Role) => number)[] = [];

/** Experience and gold that a character gets for a monster. */
export function rewardFor(monster: Monster, { strength, role }: Character): ReturnType<typeof killRewardOf> {
  const { exp, gold } = killRewardOf(monster.strength.lv, monster.might, strength.lv);
  if (!exp || monster.region.keeper?.givesRewards(monster, role) === false) return { exp: 0, gold };
  const more = experienceBonuses.reduce((sum, lesson) => sum + lesson(role), 0);
  return { exp: Math.round(exp * (1 + more / 100)), gold };
}

/** Experience that a fighter gets from a monster that has just died; 0 if none. */
export function experienceOf(monster: Fighter, fighter: Fighter): number {
  if (!isMonster(monster) || !killOf(monster).killers.includes(fighter as Character)) return 0;
  return rewardFor(monster, fighter as Character).exp;
}
