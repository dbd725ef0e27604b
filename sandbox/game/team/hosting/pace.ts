import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { growthAt } from '../../../tables/skills.ts';
import { changeIn } from '../../combat/changes.ts';
import { damageSharePast } from '../../combat/rules.ts';
import { skillbookOf } from '../../combat/skillbook.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';

// These values were measured in simulated fights of each class with different gear, against monsters of several levels.

/** Seconds between two monsters. */
const WALK_SECONDS = 0.5;
/** For each class the seconds per attack, and the seconds of rest after losing all health once. */
const SECONDS_PER_ATTACK: readonly number[] = [0.97, 1.02, 1.09, 1.12, 0.94, 1.1];
const REST_SECONDS: readonly number[] = [7.8, 5.5, 5.5, 3.9, 6.2, 2.5];

/** Share of health lost in a fight from which on a character can die, and the factor for the risk above it. */
const RISKY_LOSS = 0.7;
const RISK_FACTOR = 0.1;

/** Average factor by which the character's skills have become stronger than at level 1. */
function skillFactorOf({ role }: Character): number {
  const { automatic } = skillbookOf(role);
  const forces = automatic.map(({ id, lv }) => growthAt(lv) * (1 + changeIn(role, id, 'damage')));
  return forces.length ? forces.reduce((sum, force) => sum + force, 0) / forces.length : 1;
}

/** Number of attacks that a monster takes, and the health lost in the fight as a factor on the hunter's maximum. */
export function fightCostOf(hunter: Character, { strength: wild, maxHp }: Monster): { blows: number; loss: number } {
  const { minAttack, maxAttack, critical, dodge, versatility, defence } = hunter.strength;
  const blow = ((minAttack + maxAttack) / 2) * (1.05 + critical / 2) * (1 + versatility) * skillFactorOf(hunter);
  const wound =
    ((wild.minAttack + wild.maxAttack) / 2) * damageSharePast(defence, wild.lv) * (1 - dodge) * (1 - versatility);
  const blows = maxHp / blow;
  return { blows, loss: (blows * wound) / hunter.maxHp };
}

/**
 * Milliseconds that a monster takes with the way to it and the rest after it, and the risk of dying. AFK time that
 * nobody sees is calculated with it.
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
