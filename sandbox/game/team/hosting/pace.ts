import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { growthAt } from '../../../tables/skills.ts';
import { changeIn } from '../../combat/changes.ts';
import { passing } from '../../combat/rules.ts';
import { skillbookOf } from '../../combat/skillbook.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';

// Measured in fights that were played out: each class in several outfits, against monsters of several levels.

/** Seconds from one monster to the next. */
const WALK = 0.5;
/** By class: seconds for each blow that it takes, and how much rest follows from the harm. */
const FIGHT: readonly number[] = [0.97, 1.02, 1.09, 1.12, 0.94, 1.1];
const REST: readonly number[] = [7.8, 5.5, 5.5, 3.9, 6.2, 2.5];

/** What a part of his health he loses to one of them, from which on he may fall, and how likely that is. */
const DANGER = 0.7;
const BAD_LUCK = 0.1;

/** How much more than at first his skills do, on the average. */
function forceOf({ role }: Character): number {
  const { automatic } = skillbookOf(role);
  const forces = automatic.map(({ id, lv }) => growthAt(lv) * (1 + changeIn(role, id, 'damage')));
  return forces.length ? forces.reduce((sum, force) => sum + force, 0) / forces.length : 1;
}

/** How many blows it takes him to bring such a monster down, and how many times his own health it costs him. */
export function priceOf(hunter: Character, { strength: wild, maxHp }: Monster): { blows: number; loss: number } {
  const { minAttack, maxAttack, critical, dodge, versatility, defence } = hunter.strength;
  const blow = ((minAttack + maxAttack) / 2) * (1.05 + critical / 2) * (1 + versatility) * forceOf(hunter);
  const wound = ((wild.minAttack + wild.maxAttack) / 2) * passing(defence, wild.lv) * (1 - dodge) * (1 - versatility);
  const blows = maxHp / blow;
  return { blows, loss: (blows * wound) / hunter.maxHp };
}

/**
 * How long it takes somebody to bring down such a monster, find the next one and rest in between, in milliseconds, and
 * how likely he falls. What nobody sees is reckoned with it.
 */
export function paceOf(hunter: Character, monster: Monster) {
  const { blows, loss } = priceOf(hunter, monster);
  const vocation = hunter.read(NET_ATT.net_job) - 1;
  const rest = 1000 * REST[vocation]! * loss;
  return {
    time: 1000 * (WALK + FIGHT[vocation]! * blows) + rest,
    risk: Math.max(0, loss - DANGER) * BAD_LUCK,
    loss,
    rest,
  };
}
