import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { growthAt } from '../../../tables/skills.ts';
import { changeIn } from '../../combat/changes.ts';
import { damageSharePast } from '../../combat/rules.ts';
import { skillbookOf } from '../../combat/skillbook.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';

// All values in this file were measured in simulated fights of each class, with different gear and against monsters of
// several levels.

/** Seconds for the way from one monster to the next. */
const WALK_SECONDS = 0.5;
/** Seconds for an attack, and seconds of rest after losing the full health, by class. */
const SECONDS_PER_ATTACK: readonly number[] = [0.97, 1.02, 1.09, 1.12, 0.94, 1.1];
const REST_SECONDS: readonly number[] = [7.8, 5.5, 5.5, 3.9, 6.2, 2.5];

/** Share of health lost in a fight above which the character may die, and the factor for this risk. */
const RISKY_LOSS = 0.7;
const RISK_FACTOR = 0.1;

/** Returns the average factor by which the character's skills are stronger than at level 1. */
function skillFactorOf({ role }: Character): number {
  const { automatic } = skillbookOf(role);
  const forces = automatic.map(({ id, lv }) => growthAt(lv) * (1 + changeIn(role, id, 'damage')));
  return forces.length ? forces.reduce((sum, force) => sum + force, 0) / forces.length : 1;
}

/**
 * Returns the number of attacks that kill a monster, and the health that the fight costs, as a factor on the hunter's
 * maximum.
 */
export function fightCostOf(hunter: Character, { strength: wild, maxHp }: Monster): { blows: number; loss: number } {
  const { minAttack, maxAttack, critical, dodge, versatility, defence } = hunter.strength;
  const blow = ((minAttack + maxAttack) / 2) * (1.05 + critical / 2) * (1 + versatility) * skillFactorOf(hunter);
  const wound =
    ((wild.minAttack + wild.maxAttack) / 2) * damageSharePast(defence, wild.lv) * (1 - dodge) * (1 - versatility);
  const blows = maxHp / blow;
  return { blows, loss: (blows * wound) / hunter.maxHp };
}

/**
 * Returns the milliseconds for hunting one monster, with the way and the rest, and the risk of dying. Used to calculate
 * AFK time that nobody sees.
 */
export function huntingPaceOf(hunter: Character, monster: Monster) {
  const { blows, loss } = fightCostOf(hunter, monster);
  const vocation = hunter.read(NET_ATT.net_job) - 1;
  const rest = 1000 * REST_SECONDS[vocation]! * loss;
  return {
    time: 1000 * (WALK_SECONDS + SECONDS_PER_ATTACK[vocation]! * blows) + rest,
    risk: Math.max(0, loss - RISKY_LOSS) * RISK_FACTOR,
    loss,
    rest,
  };
}
