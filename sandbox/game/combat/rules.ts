import { Attack_Result, VOCATION } from '../../../src/core/constants/codes.ts';

/** The numbers behind all fights. */

const HARDINESS: Readonly<Record<number, number>> = {
  [VOCATION.WARRIOR]: 1.1,
  [VOCATION.MAGE]: 0.9,
  [VOCATION.HUNTER]: 0.9,
  [VOCATION.PALADIN]: 1.2,
};

/** By which each class does more harm to characters than to monsters: so none wins much more often than the others. */
export const amongPlayers: Readonly<Record<number, number>> = {
  [VOCATION.WARRIOR]: 0.99,
  [VOCATION.MAGE]: 1.72,
  [VOCATION.PRIEST]: 1.15,
  [VOCATION.ROGUE]: 1.37,
  [VOCATION.HUNTER]: 1.38,
  [VOCATION.PALADIN]: 0.88,
};

/** Rage and energy go from 0 to this. */
export const FULL = 100;
/** Of mana there is more: so a few percent of a price are something, too. */
const FULL_MANA = 1000;

/** How much a class can have of what its skills use up. */
export const mostPowerOf = (vocation: number): number =>
  vocation === VOCATION.WARRIOR || vocation === VOCATION.ROGUE ? FULL : FULL_MANA;

/** A character of that level, with bare hands. */
export function strengthOf(vocation: number, lv: number) {
  const attack = 3 * lv;
  return {
    maxHp: Math.round((400 + 100 * lv) * (HARDINESS[vocation] ?? 1)),
    minAttack: Math.round(attack * 0.9),
    maxAttack: Math.round(attack * 1.1),
    /** What the next level takes. */
    maxExp: 20 * lv ** 2 + 80 * lv,
  };
}

/** At a level all classes have about as much, whatever health they make of it. */
export const staminaFor = (vocation: number, maxHp: number): number =>
  Math.round(maxHp / 10 / (HARDINESS[vocation] ?? 1));
/** With nothing on. */
export const staminaAt = (lv: number): number => staminaFor(0, strengthOf(0, lv).maxHp);

export const LAST_LEVEL = 60;

/** The level that somebody reaches with so much experience, and what is left of it. */
export function grow(lv: number, exp: number): { lv: number; exp: number } {
  const { maxExp } = strengthOf(0, lv);
  return exp < maxExp || lv >= LAST_LEVEL ? { lv, exp } : grow(lv + 1, exp - maxExp);
}

/** `might` is 1, or more for those that are rarer. */
export const wildStrengthOf = (lv: number, might: number) => ({
  maxHp: Math.round((100 + 20 * lv) * might),
  minAttack: Math.round((15 + 4 * lv) * 0.9),
  maxAttack: Math.round((15 + 4 * lv) * 1.1),
});

/** Monsters that are more levels below somebody bring him no experience. */
const LESSON = 5;

/** What a kill brings to a character of some level. */
export const rewardOf = (lv: number, might: number, killer: number) => ({
  exp: killer - lv <= LESSON ? Math.round(10 * lv * might) : 0,
  gold: Math.round((3 + lv) * might),
});

export interface Strength {
  lv: number;
  minAttack: number;
  maxAttack: number;
  /** How likely a blow hits harder, and one of others goes past: what gear adds. */
  critical?: number;
  dodge?: number;
  /** How much less likely others get out of the way. */
  hit?: number;
  /** A part more of all that he does, and less of what he suffers. */
  versatility?: number;
}

/** So many percent of it, without luck. */
export const partOfAttack = ({ minAttack, maxAttack }: Strength, percent: number): number =>
  (percent / 100) * ((minAttack + maxAttack) / 2);

/** The same with luck. */
function roll({ minAttack, maxAttack, critical = 0, versatility = 0 }: Strength, percent: number) {
  const isCritical = Math.random() < 0.1 + critical;
  const attack = minAttack + Math.random() * (maxAttack - minAttack);
  return { isCritical, amount: (percent / 100) * attack * (1 + versatility) * (isCritical ? 1.5 : 1) };
}

/** The part of a blow from somebody of that level that a defence lets through. */
export const passing = (defence: number, lv: number): number => 1 - defence / (defence + 100 + 20 * lv);

/** A blow of so many percent of the attack. `isSure`: nobody can dodge it. */
export function harmOf(
  strength: Strength,
  percent: number,
  { defence, dodge = 0, versatility = 0 }: Pick<Strength, 'dodge' | 'versatility'> & { defence: number },
  isSure = false,
) {
  if (Math.random() < 0.05 + dodge - (strength.hit ?? 0) && !isSure) return { result: Attack_Result.DODGE, amount: 0 };
  const { isCritical, amount } = roll(strength, percent);
  const result = isCritical ? Attack_Result.CRIT : Attack_Result.SUCCESS;
  return { result, amount: Math.max(1, Math.round(amount * passing(defence, strength.lv) * (1 - versatility))) };
}

export function healingOf(strength: Strength, percent: number) {
  const { isCritical, amount } = roll(strength, percent);
  return { result: isCritical ? Attack_Result.ZHILIAO_CRIT : Attack_Result.SUCCESS, amount: Math.round(amount) };
}
