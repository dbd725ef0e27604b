/*
 * Handles a client's request to craft a number of items, paying the costs and adding the product
 * in one draft.
 */
import { MsgId } from '../../../src/net/message-proto.ts';
import { recipes } from '../../tables/crafting.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { bagsOf } from './bags.ts';

const UNKNOWN = addReason(10895, 'Nobody knows how to make that.');
const TOO_MANY = addReason(10896, 'Not so many at once.');

on(MsgId.C2S_1054, ({ role }, { intValue: count, strValue }) => {
  const recipe = recipes.find(({ tempId }) => tempId === strValue) ?? refuse(UNKNOWN);
  // A negative count would turn the price into a gain.
  if (count < 1 || count > recipe.synthesisCeiling) refuse(TOO_MANY);
  bagsOf(role).change((draft) => {
    // A refusal at a later cost also undoes the earlier ones.
    for (const [id = '', need] of recipe.synthesisWupin) draft.spend(role, id, Number(need) * count);
    draft.earn(role, recipe.tempId, count);
  });
});
