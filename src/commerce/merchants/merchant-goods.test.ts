import { expect, test } from 'vitest';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { type ArticleState, articleCard, passSaleOf, saleOf, whyLocked } from './merchant-goods';
import { RAID_CLEARED_CONDITION } from './merchant-shops';
import type { MerchantRow, PassArticleRow } from './merchant-tables';

const article = { shopId: '1', index: 0, itemShowId: 'I1', itemCount: 1, currPrice: 10, moneyType: 10034 };
const row: MerchantRow = {
  ...article,
  jiesuo: ['checkLv', RAID_CLEARED_CONDITION],
  jiesuoPar: ['9', 'f1'],
  personLimitMaxCount: 3,
  WeekLimitMaxCount: 5,
  lifeMaxCount: 9,
};
const passRow: PassArticleRow = {
  ...article,
  itemId: 'I1',
  itemType: 'I2',
  maxBuyCount: 4,
  lifelongMaxCount: 9,
  phaseMaxCount: 6,
};
const unlimited = { type: -1, countweek: -1, count: -1, monthCount: -1, currentPeriodLimit: -1 };
const entry = (changes: Partial<ArticleState>) =>
  ({ itemId: '1', openStatus: 1, ...unlimited, ...changes }) as ArticleState;

test.each([
  [{}, '', undefined],
  [{ type: 9, countweek: 4, count: 2 }, 'Daily: 2/3 left', undefined],
  [{ type: 9, countweek: 4 }, 'Weekly: 4/5 left', undefined],
  [{ countweek: 4, count: 0 }, 'Purchase limit reached', 'soldOut'],
  [{ openStatus: 0, count: 0 }, 'Clear The Mill', 'closed'],
])('an article with the limits %j shows "%s"', (changes, status, state) => {
  setTable(DataFileName.FubenConfig, [{ id: 'f1', name: 'The Mill' }]);
  const told = entry(changes);
  expect(articleCard('1', saleOf(row, told), whyLocked(row, told))).toMatchObject({ status, state });
});

test.each([
  [{ type: 7, currentPeriodLimit: 5 }, 'Current Purchase Limit:  5/6 left', undefined],
  [{ type: 7, monthCount: 0 }, 'Purchase limit reached', 'soldOut'],
])('a battle pass article with the limits %j shows "%s"', (changes, status, state) => {
  expect(articleCard('1', passSaleOf(passRow, entry(changes)))).toMatchObject({ status, state });
});
