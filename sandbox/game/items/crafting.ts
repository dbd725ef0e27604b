import { MsgId } from '../../../src/net/message-proto.ts';
import { recipes } from '../../tables/crafting.ts';
import { nameOf } from '../characters/attributes.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { bagsOf, POOR } from './bags.ts';
import type { Draft } from './draft.ts';

const UNKNOWN = addReason(10895, 'Nobody knows how to make that.');
const TOO_MANY = addReason(10896, 'Not so many at once.');

on(MsgId.C2S_1054, ({ role }, { intValue: count, strValue }) => {
  const recipe = recipes.find(({ tempId }) => tempId === strValue) ?? refuse(UNKNOWN);
  if (count < 1 || count > recipe.synthesisCeiling) refuse(TOO_MANY);
  bagsOf(role).change((draft) => {
    for (const [id = '', need] of recipe.synthesisWupin) spend(draft, role, id, Number(need) * count);
    draft.earn(role, recipe.tempId, count);
  });
});

/** Goods or money. */
function spend(draft: Draft, role: Role, id: string, count: number): void {
  const name = nameOf.get(Number(id));
  if (!name) {
    draft.take(id, count);
    return;
  }
  draft.earn(role, id, -count);
  if (Number(draft.values[name]) < 0) refuse(POOR);
}
