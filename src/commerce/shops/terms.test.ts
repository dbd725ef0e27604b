/*
 * Checks prices and locks at their limits: a discount ends just above its guild level, and a level
 * equal to the required one is enough.
 */
import { expect, test } from 'vitest';
import { SHANGCHENG_TYPE } from '../../core/constants/codes';
import { customerPrice, whyNotForSaleYet } from './terms';

const { SHANGCHENG_NOMAL, SHANGCHENG_GONGHUI } = SHANGCHENG_TYPE;
const article = { currPrice: 100, discount: ['4:9', '5:8'], buyDay: 0, buylv: [] as number[] };

test.each([
  [0, 100],
  [4, 90],
  [5, 80],
  [6, 100],
])('a guild of level %d pays %d', (guildLv, price) => {
  expect(customerPrice(article, { lv: 1, guildLv, day: 1 })).toBe(price);
});

// The customer has level 20, guild level 2 and day 7. In the third row both day and level fail,
// and the level is reported.
test.each([
  [{}, ''],
  [{ buyDay: 8 }, 'Server not yet open'],
  [{ buyDay: 8, buylv: [SHANGCHENG_NOMAL, 21] }, 'Lv: 21'],
  [{ buylv: [SHANGCHENG_NOMAL, 20] }, ''],
  [{ buylv: [SHANGCHENG_GONGHUI, 3] }, 'Guild Lv 3 required'],
])('an article with %j can’t be bought: "%s"', (terms, reason) => {
  expect(whyNotForSaleYet({ ...article, ...terms }, { lv: 20, guildLv: 2, day: 7 })).toBe(reason);
});
