/*
 * Answers three requests that take a piece one step further: rank, temper and breakthrough. Each
 * handler gives forge a function that first refuses a piece which is unfit or at its limit, and
 * then returns the price together with the fields to change. The reply is built from the item that
 * forge returns.
 */
import { canRankUp, canTemper } from '../../../../src/items/forging/rules.ts';
import {
  changeByBreakthrough,
  changeByRankUp,
  changeByTempering,
  MAX_BREAKTHROUGHS,
} from '../../../../src/items/forging/steps.ts';
import { fullLevelOf } from '../../../../src/items/model/piece.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import { ranks, tempers } from '../../../tables/forging.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import { forge, HIGHEST, onlyContainer, requireLevel, UNFIT } from './forge.ts';
import { priceOfBreakthrough, priceOfRank, priceOfTemper } from './prices.ts';

on(MsgId.C2S_63, ({ role }, { strValue, intValue }) => {
  requireLevel(role, constants.upgradeLv);
  const { item } = forge(role, strValue, onlyContainer(intValue), (piece) => {
    const { row, item } = piece;
    if (!canRankUp(piece)) refuse(UNFIT);
    if (item.upgradeJieji >= row.maxUpgradeJieji) refuse(HIGHEST);
    // The row is chosen by the rank before the step: with upgradeJieji 0 it is ranks[0]. The limit
    // is checked first, so a piece at its highest rank doesn't get as far as this lookup.
    return [priceOfRank(piece), changeByRankUp(item, row, ranks[item.upgradeJieji]!)];
  });
  return { jieji: item.upgradeJieji, mainAttr: item.mainAttr, specificAttr: item.specificAttr };
});

on(MsgId.C2S_64, ({ role }, { strValue, intValue }) => {
  requireLevel(role, constants.upgradeLv);
  const { item } = forge(role, strValue, onlyContainer(intValue), (piece) => {
    const { row, item } = piece;
    // An empty appAttr list is refused here, before a price is worked out.
    if (!canTemper(piece) || !item.appAttr.length) refuse(UNFIT);
    if (item.refineJieji >= row.maxRefineJieji) refuse(HIGHEST);
    return [priceOfTemper(piece), changeByTempering(item, tempers[item.refineJieji]!)];
  });
  return { jieji: item.refineJieji, appAttr: item.appAttr };
});

on(MsgId.C2S_68, ({ role }, { strValue, intValue }) => {
  const { item } = forge(role, strValue, onlyContainer(intValue), (piece) => {
    const { row, item } = piece;
    if (row.tzupgrade !== 1) refuse(UNFIT);
    // This limit is one constant for all gear, whereas the limits for rank and temper come from
    // the row of the piece.
    if (item.leapEquipLv >= MAX_BREAKTHROUGHS) refuse(HIGHEST);
    return [priceOfBreakthrough(piece), changeByBreakthrough(item, fullLevelOf(piece))];
  });
  const { leapEquipLv: lv, mainAttr, specificAttr, appAttr } = item;
  return { lv, mainAttr, specificAttr, appAttr };
});
