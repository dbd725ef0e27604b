import type { Gain } from '../characters/strength.ts';

/** How much power there is in an attribute; ratings have the same. */
const POWER: Readonly<Record<string, number>> = { attackStrenVal: 9, hpVal: 1.25, defenseVal: 3 };
const RATING = 4;

/** What these attributes are worth comes with them. */
export const withPower = (gains: readonly Gain[]): Gain[] => [
  ...gains,
  ['zhanli', Math.round(gains.reduce((sum, [id, value]) => sum + value * (POWER[id] ?? RATING), 0))],
];
