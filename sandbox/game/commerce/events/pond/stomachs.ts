import { BAIT } from '../../../../tables/cycle.ts';
import { goods } from '../../../../tables/items.ts';
import { below, pick } from '../../../items/luck.ts';

/** One of so many has swallowed something. */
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
/** From this kind on they have better taste. */
const GOURMET = 4;

/** What a fish had in it besides. */
export const stomachs = (kind: number): readonly (readonly [thing: string, count: number])[] =>
  below(ONE_IN) ? [] : [pick<readonly [string, number]>(kind < GOURMET ? common : fine)];
