import { Attack_Result, VOCATION } from '../../../src/core/constants/codes.ts';

/** Formulas for strength, damage and rewards. */

const HEALTH_FACTORS: Readonly<Record<number, number>> = {
  [VOCATION.WARRIOR]: 1.1,
  [VOCATION.MAGE]: 0.9,
  [VOCATION.HUNTER]: 0.9,
  [VOCATION.PALADIN]: 1.2,
};

/** Factors for the damage that each class does to other characters, so that none wins much more often. */
export const pvpDamageFactors: Readonly<Record<number, number>> = {
  [VOCATION.WARRIOR]: 0.99,
  [VOCATION.MAGE]: 1.72,
  [VOCATION.PRIEST]: 1.15,
  [VOCATION.ROGUE]: 1.37,
  [VOCATION.HUNTER]: 1.38,
  [VOCATION.PALADIN]: 0.88,
};

/** Maximum of rage and energy. */
export const MAX_RAGE = 100;
/** Maximum of mana. Higher than that of rage and energy, so that prices can differ by a few percent. */
const MAX_MANA = 1000;

/** Maximum of the power that a class needs for its skills. */
export const maxPowerOf = (vocation: number): number =>
  vocation === VOCATION.WARRIOR || vocation === VOCATION.ROGUE ? MAX_RAGE : MAX_MANA;

/** Attributes of a class at a level, without gear. */
export function classStrengthAt(vocation: number, lv: number) {
  const attack = 3 * lv;
  return {
    maxHp: Math.round((400 + 100 * lv) * (HEALTH_FACTORS[vocation] ?? 1)),
    minAttack: Math.round(attack * 0.9),
    maxAttack: Math.round(attack * 1.1),
    /** Experience needed for the next level. */
    maxExp: 20 * lv ** 2 + 80 * lv,
  };
}

/** Stamina of a class with this health. All classes have about the same stamina at a level, but different health. */
export const staminaFor = (vocation: number, maxHp: number): number =>
  Math.round(maxHp / 10 / (HEALTH_FACTORS[vocation] ?? 1));
/** Stamina at a level, without gear. */
export const staminaAt = (lv: number): number => staminaFor(0, classStrengthAt(0, lv).maxHp);

export const LAST_LEVEL = 60;

/** Returns the level that a character reaches with this experience, and the experience that is left. */
export function applyExperience(lv: number, exp: number): { lv: number; exp: number } {
  const { maxExp } = classStrengthAt(0, lv);
  return exp < maxExp || lv >= LAST_LEVEL ? { lv, exp } : applyExperience(lv + 1, exp - maxExp);
}

/** Health and attack of a monster. `might` is 1 for common monsters, and more for rare ones. */
export const monsterStrengthAt = (lv: number, might: number) => ({
  maxHp: Math.round((100 + 20 * lv) * might),
  minAttack: Math.round((15 + 4 * lv) * 0.9),
  maxAttack: Math.round((15 + 4 * lv) * 1.1),
});

/** Levels that a monster may be below a character and still bring experience. */
const MAX_LEVELS_BELOW = 5;

/** Experience and gold for killing a monster. `killer`: level of the character who has killed the monster. */
export const killRewardOf = (lv: number, might: number, killer: number) => ({
  exp: killer - lv <= MAX_LEVELS_BELOW ? Math.round(10 * lv * might) : 0,
  gold: Math.round((3 + lv) * might),
});

export interface Strength {
  lv: number;
  minAttack: number;
  maxAttack: number;
  /** Additional chances for a critical hit and to dodge, from gear. */
  critical?: number;
  dodge?: number;
  /** Reduces the target's chance to dodge. */
  hit?: number;
  /** Share by which damage and healing grow, and damage taken shrinks. */
  versatility?: number;
}

/** Amount for a percentage of the average attack, without chance. */
export const averageAmount = ({ minAttack, maxAttack }: Strength, percent: number): number =>
  (percent / 100) * ((minAttack + maxAttack) / 2);

/** Random amount for a percentage of the attack, which may be a critical hit. */
function rollAmount({ minAttack, maxAttack, critical = 0, versatility = 0 }: Strength, percent: number) {
  const isCritical = Math.random() < 0.1 + critical;
  const attack = minAttack + Math.random() * (maxAttack - minAttack);
  return { isCritical, amount: (percent / 100) * attack * (1 + versatility) * (isCritical ? 1.5 : 1) };
}

/** Share of the damage from an attacker of this level that gets past a defence. */
export const damageSharePast = (defence: number, lv: number): number => 1 - defence / (defence + 100 + 20 * lv);

/** Damage of an attack with this percentage. `isSure`: it can't be dodged. */
export function rollDamage(
  strength: Strength,
  percent: number,
  { defence, dodge = 0, versatility = 0 }: Pick<Strength, 'dodge' | 'versatility'> & { defence: number },
  isSure = false,
) {
  if (Math.random() < 0.05 + dodge - (strength.hit ?? 0) && !isSure) return { result: Attack_Result.DODGE, amount: 0 };
  const { isCritical, amount } = rollAmount(strength, percent);
  const result = isCritical ? Attack_Result.CRIT : Attack_Result.SUCCESS;
  return {
    result,
    amount: Math.max(1, Math.round(amount * damageSharePast(defence, strength.lv) * (1 - versatility))),
  };
}

export function rollHealing(strength: Strength, percent: number) {
  const { isCritical, amount } = rollAmount(strength, percent);
  return { result: isCritical ? Attack_Result.ZHILIAO_CRIT : Attack_Result.SUCCESS, amount: Math.round(amount) };
}
