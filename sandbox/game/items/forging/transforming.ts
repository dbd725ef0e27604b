import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { canTransform } from '../../../../src/items/forging/rules.ts';
import { scored } from '../../../../src/items/forging/steps.ts';
import type { OwnPiece } from '../../../../src/items/model/piece.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { Random } from '../../../art/draw/random.ts';
import { on } from '../../server/handlers.ts';
import { refuse } from '../../server/refusals.ts';
import { bagsOf } from '../bags.ts';
import { Draft } from '../draft.ts';
import type { Item } from '../goods.ts';
import { AT_HAND, bring, forge, UNFIT } from './bench.ts';
import { priceOfTransform } from './prices.ts';

/** The abyss reaches into the bank too. */
const REACH = [...AT_HAND, ItemIndex.bank];
const FROM_THE_ABYSS = 1;

type Lists = Pick<Item, 'mainAttr' | 'specificAttr' | 'appAttr'>;

/** Each line a little better. As long as the piece has the same lines, the abyss makes the same of it. */
function transformed(piece: OwnPiece): Lists {
  if (!canTransform(piece)) refuse(UNFIT);
  const { uuid, mainAttr, specificAttr, appAttr } = piece.item;
  const random = new Random(JSON.stringify([uuid, mainAttr, specificAttr, appAttr]));
  const better = (value: number) => Math.max(value + 1, Math.round(value * random.between(1.05, 1.2)));
  const improve = (list: Item['mainAttr']) =>
    list.map(({ strValue, strValue2 }) => ({ strValue, strValue2: `${better(Number(strValue2))}` }));
  return { mainAttr: improve(mainAttr), specificAttr: improve(specificAttr), appAttr: improve(appAttr) };
}

on(MsgId.C2S_1291, ({ role }, { str }) => transformed(bring(new Draft(bagsOf(role)), str, REACH)));

on(MsgId.C2S_1292, ({ role }, { str }) => {
  const become = (piece: OwnPiece) => scored(piece.item, { ...transformed(piece), source: FROM_THE_ABYSS });
  forge(role, str, REACH, (piece) => [priceOfTransform(piece), become(piece)]);
  return { str };
});
