/** Number of partners in a team for hire. */
export const TEAM_SIZE = 5;

/** Length of a company's name, in characters. */
export const NAME_LENGTH = { least: 2, most: 18 };
const NAME_PATTERN = new RegExp(
  `^(?=.{${NAME_LENGTH.least},${NAME_LENGTH.most}}$)[\\p{L}\\p{M}]+( [\\p{L}\\p{M}]+)*$`,
  'u',
);

export const isValidName = (name: string): boolean => NAME_PATTERN.test(name);
export const NAME_RULE = `Team names have ${NAME_LENGTH.least} to ${NAME_LENGTH.most} letters or spaces.`;

/** Range of a company's power, in tens of thousands. 0 as the lower end or -1 as the upper end: no limit. */
export type PowerRange = readonly [low: number, high: number];

const POWER_UNIT = 10_000;

/**
 * Returns the five ranges by which companies for a raid can be filtered. The first one includes those that just meet
 * its requirement.
 */
export function powerRangesFor(combatRequire: number): PowerRange[] {
  const first = Math.floor(combatRequire / POWER_UNIT) + 1;
  return [[0, first], ...[0, 1, 2].map((i): PowerRange => [first + i, first + i + 1]), [first + 3, -1]];
}

export const isPowerInRange = ([low, high]: PowerRange, power: number): boolean =>
  power >= low * POWER_UNIT && (high < 0 || power < high * POWER_UNIT);
