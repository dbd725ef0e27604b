/*
 * Sells the articles of the shop table, and tells players how many of each they can still buy.
 * Both requests derive the limits anew from tallies by day, week and lifetime, so nothing about
 * remaining stock is stored here. A purchase passes the article's own terms, then the checks that
 * features have registered, and then `sellItems`, which checks the limits, moves the goods and
 * raises the tallies.
 */
import type { ShopRow } from '../../../../src/commerce/shops/shop-table.ts';
import { type Customer, customerPrice, whyNotForSaleYet } from '../../../../src/commerce/shops/terms.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { Registry } from '../../../../src/core/registry.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { gameDayOf } from '../../../../src/core/time/game-day.ts';
import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { rolesOf } from '../../login/accounts.ts';
import { SERVER_OPENED_AT, svrTime } from '../../server/clock.ts';
import { endOfDay } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import type { Player } from '../../server/player.ts';
import { refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { guildOf } from '../../social/guilds/guilds.ts';
import { leftOf, NOT_SOLD, NOT_YET, sellItems } from './selling.ts';

const articles = () => (tables.get(DataFileName.ShopData) ?? []) as readonly ShopRow[];

/** Functions by article that throw a refusal while the article isn't for sale. */
export const saleChecks = new Registry<string, (role: Role) => void>();

/** Share of a limited article's stock that simulated players have bought by the end of the day. */
const SIMULATED_SHARE = 0.6;

/** Purchase limits of an article, for all characters of an account together. */
function allowancesFor(player: Player, row: ShopRow) {
  const { shopId, personLimitMaxCount, lifeMaxCount, serverLimitMaxCount, WeekLimitMaxCount } = row;
  const account = player.account!;
  const tally = (whose: object | string, each: 'day' | 'week' | 'ever') => tallyOf(`article ${shopId}`, whose, each);
  // Grows evenly during the day. With a limit of 100 and six hours left, 100 * 0.6 * 0.75 = 45
  // pieces are gone, and 55 remain for real players. As the share is below 1, a limited article
  // keeps a `most` of at least 1; 0 would mean that there is no limit.
  const others = Math.floor(serverLimitMaxCount * SIMULATED_SHARE * (1 - (endOfDay() - svrTime()) / DAY));
  // The three personal limits share one owner and differ in the period, while the server's limit
  // is counted by server id. `sellItems` adds a purchase to all four tallies, even where `most`
  // sets no limit.
  return {
    daily: { tally: tally(rolesOf(account), 'day'), most: Number(personLimitMaxCount) },
    life: { tally: tally(rolesOf(account), 'ever'), most: lifeMaxCount },
    server: { tally: tally(account.serverId, 'day'), most: serverLimitMaxCount - others },
    week: { tally: tally(rolesOf(account), 'week'), most: WeekLimitMaxCount },
  };
}

/**
 * What is left for each limit, where -1 stands for no limit. The server's number can fall without
 * a purchase, because the simulated share grows; `leftOf` keeps it from going below 0.
 */
function leftFor(player: Player, row: ShopRow) {
  const { daily, life, server, week } = allowancesFor(player, row);
  return { daily: leftOf(daily), life: leftOf(life), server: leftOf(server), week: leftOf(week) };
}

/**
 * What the terms of sale depend on. A character without a guild has guild level 0, and the day on
 * which the server opened is day 1.
 */
const customerIn = (role: Role): Customer => ({
  lv: role.netData.getNumber(NET_ATT.net_lv),
  guildLv: guildOf(role)?.lv ?? 0,
  day: gameDayOf(svrTime()) - gameDayOf(SERVER_OPENED_AT) + 1,
});

const describe = (player: Player) => ({
  list: articles().map((row) => ({ shopId: row.shopId, ...leftFor(player, row) })),
});

on(MsgId.C2S_221, describe);

on(MsgId.C2S_222, (player, { key, value: count }) => {
  const { role } = player;
  const row = articles().find(({ shopId }) => shopId === key) ?? refuse(NOT_SOLD);
  const customer = customerIn(role);
  if (whyNotForSaleYet(row, customer)) refuse(NOT_YET);
  // A registered check refuses by throwing, so it has to run before anything is paid.
  saleChecks.get(key)?.(role);
  const { itemId, itemCount, moneyType: money, maxBuyCount: atOnce } = row;
  const allowances = Object.values(allowancesFor(player, row));
  sellItems(role, { itemId, itemCount, money, price: customerPrice(row, customer), atOnce, allowances }, count);
  // Read again after the sale, so that the answer already includes this purchase.
  const { daily, life, server, week } = leftFor(player, row);
  return { strValue: key, intValue: daily, intValue2: life, intValue3: server, intValue4: week };
});
