import type { AttributeBonus } from '../characters/strength.ts';

/** Power that one point of an attribute adds. Ratings all add the same. */
const POWER_PER_POINT: Readonly<Record<string, number>> = { attackStrenVal: 9, hpVal: 1.25, defenseVal: 3 };
const POWER_PER_RATING = 4;

/** Adds the power of these bonuses to the list. */
export const withPower = (gains: readonly AttributeBonus[]): AttributeBonus[] => [
  ...gains,
  [
    'zhanli',
    Math.round(gains.reduce((sum, [id, value]) => sum + value * (POWER_PER_POINT[id] ?? POWER_PER_RATING), 0)),
  ],
];
