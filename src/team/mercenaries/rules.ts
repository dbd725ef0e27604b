/** So many go into a raid for whoever pays. */
export const MEMBERS = 5;

/** Of a company's name. */
export const LETTERS = { least: 2, most: 18 };
const NAME = new RegExp(`^(?=.{${LETTERS.least},${LETTERS.most}}$)[\\p{L}\\p{M}]+( [\\p{L}\\p{M}]+)*$`, 'u');

export const isName = (name: string): boolean => NAME.test(name);
export const NAME_RULE = `Team names have ${LETTERS.least} to ${LETTERS.most} letters or spaces.`;

/** Between which ends the power of a company lies, in tens of thousands. 0 below and −1 above: no end. */
export type Band = readonly [low: number, high: number];

const UNIT = 10_000;

/** Five for a raid: the weakest of them can just be registered for it. */
export function bandsFor(combatRequire: number): Band[] {
  const first = Math.floor(combatRequire / UNIT) + 1;
  return [[0, first], ...[0, 1, 2].map((i): Band => [first + i, first + i + 1]), [first + 3, -1]];
}

export const isWithin = ([low, high]: Band, power: number): boolean =>
  power >= low * UNIT && (high < 0 || power < high * UNIT);
