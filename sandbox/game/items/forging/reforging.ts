import { canReforge, SAVE } from '../../../../src/items/forging/rules.ts';
import { scored } from '../../../../src/items/forging/steps.ts';
import { levelOf } from '../../../../src/items/model/piece.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { constants } from '../../../tables/constants.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import type { Item } from '../goods.ts';
import { AT_HAND, askLevel, forge, NOTHING_ROLLED, UNFIT } from './bench.ts';
import { reforged } from './lines.ts';
import { priceOfReforge } from './prices.ts';

/** What was rolled last, by the very attributes that it would replace. */
const rolls = new WeakMap<Item['appAttr'], Item['appAttr']>();

on(MsgId.C2S_67, ({ role }, { type, equipUUID }) => {
  askLevel(role, constants.chongZhuLv);
  return { type, ...(type === SAVE ? save : roll)(role, equipUUID) };
});

function roll(role: Role, uuid: string) {
  const paid = forge(role, uuid, AT_HAND, (piece) => {
    const { appAttr, reForgeCount } = piece.item;
    if (!canReforge(piece) || !appAttr.length) refuse(UNFIT);
    return [priceOfReforge(piece), { reForgeCount: reForgeCount + 1 }];
  });
  const { row, item } = paid;
  const appAttr = reforged(row, levelOf(paid), item.appAttr.length);
  rolls.set(item.appAttr, appAttr);
  return { appAttr, count: item.reForgeCount };
}

function save(role: Role, uuid: string) {
  const { appAttr, reForgeCount: count } = forge(role, uuid, AT_HAND, ({ item }) => [
    [],
    scored(item, { appAttr: rolls.get(item.appAttr) ?? refuse(NOTHING_ROLLED) }),
  ]).item;
  return { appAttr, count };
}
