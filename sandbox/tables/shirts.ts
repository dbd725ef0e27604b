import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ShirtRow } from '../../src/growth/shirt/shirt-steps.ts';
import { goods } from './items.ts';
import { addRows } from './tables.ts';

const SILK = 'I0030003';
const MAX_LEVEL = 40;
const QUALITIES = 5;
const STARS = 5;

/** Levels of the shirt. The first one is the shirt itself. */
export const shirtLevels: readonly ShirtRow[] = Array.from({ length: MAX_LEVEL }, (_, i) => ({
  lv: i + 1,
  magics: ['hpVal', 'defenseVal', 'attackStrenVal'],
  magicsPars: [60 + 30 * i, 6 + 3 * i, 3 + i],
  playerLv: 10 + i,
  costItem: [SILK, `${i ? 1 + Math.ceil(i / 2) : 3}`],
  costCurrency: [goods.boundGold, `${i ? 150 * i : 500}`],
}));

/** Stars of the shirt, five of each quality. A new shirt has the first one. */
export const shirtStars: readonly ShirtRow[] = Array.from({ length: QUALITIES * STARS }, (_, i) => {
  const quality = Math.floor(i / STARS) + 1;
  return {
    lv: i + 1,
    magics: ['baoJiVal', 'jiSuVal', 'quanNengVal'],
    magicsPars: [2, 2, 1].map((value) => value * (i + quality)),
    playerLv: 10 + i,
    costItem: i ? [goods.starDust, `${10 * quality + 5 * i}`] : [],
    costCurrency: i ? [goods.boundGold, `${250 * i}`] : [],
  };
});

addRows<ShirtRow>(DataFileName.ChenShanData, shirtLevels);
addRows<ShirtRow>(DataFileName.ChenShanStarData, shirtStars);
