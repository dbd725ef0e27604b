/*
 * Rerolls the random stats of a piece in two requests: one pays for a roll and shows it, the other
 * puts it on the piece. In between, the roll waits under the piece's present appAttr list, and it
 * can be saved only while the piece still holds that same list object.
 */
import { canReforge, SAVE } from '../../../../src/items/forging/rules.ts';
import { withNewScore } from '../../../../src/items/forging/steps.ts';
import { levelOf } from '../../../../src/items/model/piece.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import type { Item } from '../item.ts';
import { FORGING_CONTAINERS, forge, NOTHING_ROLLED, requireLevel, UNFIT } from './forge.ts';
import { priceOfReforge } from './prices.ts';
import { rollRandomStats } from './roll-stats.ts';

/** Random stats that were rolled last and not saved yet, by the list that they would replace. */
const unsavedRolls = new WeakMap<Item['appAttr'], Item['appAttr']>();

on(MsgId.C2S_67, ({ role }, { type, equipUUID }) => {
  requireLevel(role, constants.chongZhuLv);
  return { type, ...(type === SAVE ? saveStats : rollStats)(role, equipUUID) };
});

function rollStats(role: Role, uuid: string) {
  const paid = forge(role, uuid, FORGING_CONTAINERS, (piece) => {
    const { appAttr, reForgeCount } = piece.item;
    if (!canReforge(piece) || !appAttr.length) refuse(UNFIT);
    // The count rises with each paid roll, whether or not it is saved. materialsSpentOn relies on
    // this to price every past roll.
    return [priceOfReforge(piece), { reForgeCount: reForgeCount + 1 }];
  });
  const { row, item } = paid;
  const appAttr = rollRandomStats(row, levelOf(paid), item.appAttr.length);
  // Another roll before saving overwrites this entry, so only the latest one can be saved.
  unsavedRolls.set(item.appAttr, appAttr);
  return { appAttr, count: item.reForgeCount };
}

function saveStats(role: Role, uuid: string) {
  // Nothing is charged here, since the roll was already paid for. The score is worked out again
  // because the stats change.
  const { appAttr, reForgeCount: count } = forge(role, uuid, FORGING_CONTAINERS, ({ item }) => [
    [],
    withNewScore(item, { appAttr: unsavedRolls.get(item.appAttr) ?? refuse(NOTHING_ROLLED) }),
  ]).item;
  return { appAttr, count };
}
