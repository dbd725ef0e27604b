/*
 * Sells articles to characters who have the right class, reputation, level and server age. The
 * list and the reply to a purchase both get their remainders from `leftFor`, which reads the same
 * allowances that the sale is given. Two of the limits belong to the character and the third to
 * the server.
 */
import { isForClass, whyNotForSale } from '../../../../src/commerce/merchants/reputation.ts';
import type { ReputationArticleRow } from '../../../../src/commerce/merchants/reputation-tables.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { gameDayOf } from '../../../../src/core/time/game-day.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { tables } from '../../../tables/tables.ts';
import type { Role } from '../../characters/role.ts';
import { SERVER_OPENED_AT, svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { leftOf, NOT_SOLD, NOT_YET, sellItems } from '../shops/selling.ts';
import { standingOf } from './reputation.ts';

const articles = () => (tables.get(DataFileName.ShengWangShopData) ?? []) as readonly ReputationArticleRow[];

/** Purchase limits of an article, for each character separately: reputation isn't shared by an account. */
function allowancesFor(role: Role, row: ReputationArticleRow) {
  // The owner decides who shares a tally: a role has its own, while a server's id makes one for
  // everybody on that server.
  const tally = (whose: Role | string, each: 'day' | 'ever') => tallyOf(`article ${row.shopId}`, whose, each);
  return {
    daily: { tally: tally(role, 'day'), most: Number(row.personLimitMaxCount) },
    life: { tally: tally(role, 'ever'), most: row.lifeMaxCount },
    server: { tally: tally(role.serverId, 'day'), most: row.serverLimitMaxCount },
  };
}

/**
 * There is no weekly tally here, so `week` is sent as -1.
 */
function leftFor(role: Role, row: ReputationArticleRow) {
  const { daily, life, server } = allowancesFor(role, row);
  return { daily: leftOf(daily), life: leftOf(life), server: leftOf(server), week: -1 };
}

on(MsgId.C2S_223, ({ role }) => ({
  list: articles().map((row) => ({ shopId: row.shopId, ...leftFor(role, row) })),
}));

on(MsgId.C2S_224, ({ role }, { key, value }) => {
  const row = articles().find(({ shopId }) => shopId === key) ?? refuse(NOT_SOLD);
  const lv = role.netData.getNumber(NET_ATT.net_lv);
  // Days count from 1: on the day of the opening the difference is 0, and on the next day this
  // gives 2.
  const day = gameDayOf(svrTime()) - gameDayOf(SERVER_OPENED_AT) + 1;
  // `row.type` is the number of the record field with the reputation's points, which `standingOf`
  // turns into a level.
  if (!isForClass(row, role.vocation) || whyNotForSale(row, { lv, standing: standingOf(role, row.type), day }))
    refuse(NOT_YET);
  const { itemId, itemCount, moneyType: money, currPrice: price, maxBuyCount: atOnce } = row;
  const allowances = Object.values(allowancesFor(role, row));
  sellItems(role, { itemId, itemCount, money, price, atOnce, allowances }, value);
  // Read again after the sale, since the reply tells the client what is left now.
  const { daily, life, server } = leftFor(role, row);
  return { strValue: key, intValue: daily, intValue2: life, intValue3: server };
});
