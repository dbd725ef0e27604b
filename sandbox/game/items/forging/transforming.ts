import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { canTransform } from '../../../../src/items/forging/rules.ts';
import { withNewScore } from '../../../../src/items/forging/steps.ts';
import type { OwnPiece } from '../../../../src/items/model/piece.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { Random } from '../../../art/draw/random.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import { bagsOf } from '../bags.ts';
import { InventoryDraft } from '../draft.ts';
import type { Item } from '../item.ts';
import { FORGING_CONTAINERS, findPiece, forge, UNFIT } from './forge.ts';
import { priceOfTransform } from './prices.ts';

/** Containers whose gear the abyss can transform: here the bank counts too. */
const TRANSFORM_CONTAINERS = [...FORGING_CONTAINERS, ItemIndex.bank];
const SOURCE_ABYSS = 1;

type StatLists = Pick<Item, 'mainAttr' | 'specificAttr' | 'appAttr'>;

/**
 * Raises each stat of a piece a little. The result is random, but always the same for the same piece with the same
 * stats, so that the preview is true.
 */
function transformedStats(piece: OwnPiece): StatLists {
  if (!canTransform(piece)) refuse(UNFIT);
  const { uuid, mainAttr, specificAttr, appAttr } = piece.item;
  const random = new Random(JSON.stringify([uuid, mainAttr, specificAttr, appAttr]));
  const better = (value: number) => Math.max(value + 1, Math.round(value * random.between(1.05, 1.2)));
  const improve = (list: Item['mainAttr']) =>
    list.map(({ strValue, strValue2 }) => ({ strValue, strValue2: `${better(Number(strValue2))}` }));
  return { mainAttr: improve(mainAttr), specificAttr: improve(specificAttr), appAttr: improve(appAttr) };
}

on(MsgId.C2S_1291, ({ role }, { str }) =>
  transformedStats(findPiece(new InventoryDraft(bagsOf(role)), str, TRANSFORM_CONTAINERS)),
);

on(MsgId.C2S_1292, ({ role }, { str }) => {
  const become = (piece: OwnPiece) => withNewScore(piece.item, { ...transformedStats(piece), source: SOURCE_ABYSS });
  forge(role, str, TRANSFORM_CONTAINERS, (piece) => [priceOfTransform(piece), become(piece)]);
  return { str };
});
