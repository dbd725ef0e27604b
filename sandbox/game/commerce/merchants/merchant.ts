/*
 * Shows the articles of one shop at a time and sells them, within limits for a day, a week and a
 * lifetime. An article's id begins with the id of its shop, which is how the list is filtered and
 * how a purchase finds its shop again. Raid shops have a further weekly limit that their articles
 * share. Tallies belong to the account, but whether an article is open depends on the victories of
 * the character who asks.
 */
import { RAID_CLEARED_CONDITION, SM_TAB_MAINTYPE } from '../../../../src/commerce/merchants/merchant-shops.ts';
import type { MerchantRow } from '../../../../src/commerce/merchants/merchant-tables.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { PURCHASES_PER_WEEK } from '../../../tables/merchants.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { victoriesOf } from '../../dungeon/runs/victories.ts';
import { rolesOf } from '../../login/accounts.ts';
import { on } from '../../server/handlers.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { leftOf, NOT_SOLD, NOT_YET, sellItems } from '../shops/selling.ts';

const WEEKLY_LIMIT_REACHED = addReason(11269, 'That was enough for this week. He has other customers, too.');

const articles = () => (tables.get(DataFileName.ShenMiShopData) ?? []) as readonly MerchantRow[];

/** Id of the shop that sells an article, such as "1_2". */
const shopOf = ({ shopId }: MerchantRow): string => shopId.replace(/_\d+$/, '');
/**
 * The underscore keeps longer numbers out: with a main type of 3, "3_1" matches and "30_1"
 * doesn't.
 */
const isRaidShop = (shop: string): boolean => shop.startsWith(`${SM_TAB_MAINTYPE.TUANBEN_TYPE}_`);

/** Purchase limits of an article, for all characters of an account together. */
function allowancesFor({ account }: Player, row: MerchantRow) {
  const tally = (each: 'day' | 'week' | 'ever') => tallyOf(`article ${row.shopId}`, rolesOf(account!), each);
  return {
    count: { tally: tally('day'), most: row.personLimitMaxCount },
    countweek: { tally: tally('week'), most: row.WeekLimitMaxCount },
    type: { tally: tally('ever'), most: row.lifeMaxCount },
  };
}

/** Limit for all purchases a week in a raid shop. */
const weeklyLimitIn = ({ account }: Player, shop: string) => ({
  tally: tallyOf(`purchases in ${shop}`, rolesOf(account!), 'week'),
  most: PURCHASES_PER_WEEK,
});

/**
 * Conditions and their parameters are matched by position. Conditions of other kinds count as met,
 * and an article without conditions is open.
 */
const isOpen = (role: Role, { jiesuo, jiesuoPar }: MerchantRow): boolean =>
  jiesuo.every((condition, i) => condition !== RAID_CLEARED_CONDITION || victoriesOf(role).has(jiesuoPar[i]!));

on(MsgId.C2S_226, (player, { it1, it2 }) => {
  // Tab 1 with subtab 2 gives "1_2", which is also what `shopOf` makes of an article "1_2_7".
  const shop = `${it1}_${it2}`;
  return {
    ...(isRaidShop(shop) && { buyCount: leftOf(weeklyLimitIn(player, shop)), buyCount2: PURCHASES_PER_WEEK }),
    limitlist: articles()
      .filter((row) => shopOf(row) === shop)
      .map((row) => {
        const { count, countweek, type } = allowancesFor(player, row);
        return {
          itemId: row.shopId,
          openStatus: Number(isOpen(player.role, row)),
          count: leftOf(count),
          countweek: leftOf(countweek),
          type: leftOf(type),
          monthCount: -1,
          currentPeriodLimit: -1,
        };
      }),
  };
});

on(MsgId.C2S_227, (player, { key, value }) => {
  const { role } = player;
  const row = articles().find(({ shopId }) => shopId === key) ?? refuse(NOT_SOLD);
  // The list merely reports `openStatus`, so the purchase has to check it again.
  if (!isOpen(role, row)) refuse(NOT_YET);
  const shop = shopOf(row);
  const week = isRaidShop(shop) ? [weeklyLimitIn(player, shop)] : [];
  // This refuses with its own reason when nothing is left for the week. A request for more than
  // the remainder gets past this line, which is why the weekly limit is also among the allowances
  // for the sale.
  if (week.some((one) => !leftOf(one))) refuse(WEEKLY_LIMIT_REACHED);
  const { itemShowId: itemId, itemCount, moneyType: money, currPrice: price } = row;
  const allowances = [...Object.values(allowancesFor(player, row)), ...week];
  sellItems(role, { itemId, itemCount, money, price, allowances }, value);
  return {};
});
