/*
 * Lists the articles of a shop with their remaining purchases, and sells them. Both handlers take
 * their limits from `allowancesFor`, so the list and the purchase go by the same tallies. These
 * are kept for the whole account, one for the season and one for good.
 */
import type { PassArticleRow } from '../../../../src/commerce/merchants/merchant-tables.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { tables } from '../../../tables/tables.ts';
import { rolesOf } from '../../login/accounts.ts';
import { endOfSeason } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import type { Player } from '../../server/player.ts';
import { refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { leftOf, NOT_SOLD, sellItems } from '../shops/selling.ts';

const articles = () => (tables.get(DataFileName.ZhanlingShopData) ?? []) as readonly PassArticleRow[];

/** Purchase limits of an article, for all characters of an account together. */
function allowancesFor({ account }: Player, { shopId, lifelongMaxCount, phaseMaxCount }: PassArticleRow) {
  // The article's id is part of the tally's name, so articles don't use up each other's limits.
  const tally = (each: 'season' | 'ever') => tallyOf(`article ${shopId}`, rolesOf(account!), each);
  return {
    type: { tally: tally('ever'), most: lifelongMaxCount },
    currentPeriodLimit: { tally: tally('season'), most: phaseMaxCount },
  };
}

on(MsgId.C2S_228, (player) => ({
  endTime: endOfSeason(),
  limitlist: articles().map((row) => {
    // The keys of the allowances are the names of the reply's fields. Limits without a tally here
    // are sent as -1.
    const { type, currentPeriodLimit } = allowancesFor(player, row);
    return {
      itemId: row.shopId,
      openStatus: 1,
      count: -1,
      countweek: -1,
      monthCount: -1,
      type: leftOf(type),
      currentPeriodLimit: leftOf(currentPeriodLimit),
    };
  }),
}));

on(MsgId.C2S_229, (player, { key, value }) => {
  const row = articles().find(({ shopId }) => shopId === key) ?? refuse(NOT_SOLD);
  const { itemShowId: itemId, itemCount, itemType, moneyType, currPrice: price, maxBuyCount: atOnce } = row;
  // An article's `itemType` takes precedence as the currency, and `moneyType` counts when that is
  // 0 or empty. The keys of the allowances have no meaning for the sale, so just the values are
  // passed on.
  const allowances = Object.values(allowancesFor(player, row));
  sellItems(player.role, { itemId, itemCount, money: itemType || moneyType, price, atOnce, allowances }, value);
  return {};
});
