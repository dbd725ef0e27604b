import { BAIT } from '../../../../tables/cycle.ts';
import { goods } from '../../../../tables/items.ts';
import { pickRandom, randomBelow } from '../../../items/random.ts';

/** One in this many fish has swallowed something. */
const ONE_IN = 8;
const { boundGold, luckyCoin, refineStone, healthPotion } = goods;
const common = [
  [boundGold, 300],
  [healthPotion, 1],
  [BAIT, 1],
] as const;
const fine = [
  [luckyCoin, 1],
  [refineStone, 2],
  [BAIT, 2],
] as const;
/** Kind of fish from which on the contents are more valuable. */
const FIRST_FINE_KIND = 4;

/** Draws at random the items inside a fish of this kind; mostly none. */
export const stomachContents = (kind: number): readonly (readonly [thing: string, count: number])[] =>
  randomBelow(ONE_IN) ? [] : [pickRandom<readonly [string, number]>(kind < FIRST_FINE_KIND ? common : fine)];
