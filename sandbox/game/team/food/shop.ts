/*
 * Sells food from the shop table. A request names a row and a count, and payment and goods go
 * through one change of the bags, after both checks have passed.
 */
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { FoodShopRow } from '../../../../src/team/food/tables.ts';
import { tables } from '../../../tables/tables.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const NOT_SOLD = addReason(11266, 'Nobody sells that.');
const TOO_MANY = addReason(11267, 'Nobody sells so many at a time.');
const UNLIMITED = -1;

on(MsgId.C2S_222, ({ role }, { key, value: count }) => {
  const rows = (tables.get(DataFileName.ShopData) ?? []) as readonly FoodShopRow[];
  const row = rows.find(({ shopId }) => shopId === key) ?? refuse(NOT_SOLD);
  if (count < 1 || count > row.maxBuyCount) refuse(TOO_MANY);
  bagsOf(role).change((draft) => {
    draft.spend(role, `${row.moneyType}`, row.currPrice * count);
    // The row's itemCount is a bundle, and the request counts bundles: with an itemCount of 5, a
    // count of 3 gives 15 items for three times currPrice.
    draft.give(row.itemId, row.itemCount * count);
  });
  const left = { intValue: UNLIMITED, intValue2: UNLIMITED, intValue3: UNLIMITED, intValue4: UNLIMITED };
  return { strValue: key, ...left };
});
