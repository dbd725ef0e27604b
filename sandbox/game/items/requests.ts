import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { attributes } from '../characters/attributes.ts';
import { characterEvents } from '../characters/events.ts';
import { characterData } from '../login/character-data.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { bagsOf } from './bags.ts';
import { sortContainer } from './sorting.ts';
import { takeOff, wear } from './wearing.ts';

const NOT_THERE = addReason(10859, 'It does not belong there.');
const BOUND = addReason(10860, 'It is bound to you: the bank keeps only what anybody can use.');

const { pteEquipBag, pBag, bodyEquip1, bodyEquip2, storage, bank, tuoguan } = ItemIndex;
const OPERATE_SORTED = 5;

characterData.items = (role, container) =>
  bagsOf(role)
    .slotsOf(container)
    .filter((item) => item !== undefined);

characterData.worn = (role, set) => Array.from(bagsOf(role).slotsOf(set), (item) => item ?? {});

/** Containers from which gear can be put on: the bags, and what was found while the character was AFK. */
const WEAR_SOURCES: readonly number[] = [pteEquipBag, pBag, tuoguan];

on(MsgId.C2S_52, ({ role }, { uuid, currIndexX, tarIndexX, tarIndexY }) => {
  if (!WEAR_SOURCES.includes(currIndexX)) refuse(NOT_THERE);
  bagsOf(role).change((draft) => {
    const item = draft.find(uuid, currIndexX);
    // The piece that is replaced goes into the gear bag, so the new one has to come from there too.
    const own = currIndexX === tuoguan ? draft.move(item, pteEquipBag) : item;
    wear(draft, role, own, tarIndexX < 0 ? -1 : tarIndexY);
  });
});

on(MsgId.C2S_51, ({ role }, { uuid, currIndexX }) => {
  if (currIndexX !== bodyEquip1 && currIndexX !== bodyEquip2) refuse(NOT_THERE);
  bagsOf(role).change((draft) => takeOff(draft, draft.find(uuid, currIndexX)));
});

/**
 * Moves gear between bag and storage. If the slot that the client chose is taken by now, the first free one is used.
 */
on(MsgId.C2S_57, ({ role }, body) => {
  const { Id, currIndexX, tarIndexX, tarIndexY } = body;
  const way = [currIndexX, tarIndexX];
  if (!way.every((one) => one === pteEquipBag || one === storage)) refuse(NOT_THERE);
  bagsOf(role).change((draft) => {
    const isFree = tarIndexY >= 0 && (currIndexX === tarIndexX || !draft.itemAt(tarIndexX, tarIndexY));
    draft.move(draft.find(Id, currIndexX), tarIndexX, isFree ? tarIndexY : undefined);
  });
  return body;
});

/** Moves an item into the bank (`type` 0) or out of it (1). */
on(MsgId.C2S_551, ({ role }, { id, type }) => {
  const [from, to] = type === 1 ? [bank, pteEquipBag] : [pteEquipBag, bank];
  bagsOf(role).change((draft) => {
    const item = draft.find(id, from);
    if (to === bank && item.isBind === 1) refuse(BOUND);
    draft.move(item, to);
  });
});

on(MsgId.C2S_56, ({ role }, { intValue, strValue }) => {
  let it = 0;
  bagsOf(role).change((draft) => {
    const item = draft.find(strValue, intValue);
    it = item.isLock === 1 ? 0 : 1;
    draft.change(item, { isLock: it });
  });
  return { it };
});

on(MsgId.C2S_12, ({ role }, { it }) => {
  if (it !== pteEquipBag && it !== pBag) refuse(NOT_THERE);
  bagsOf(role).change((draft) => sortContainer(draft, it), OPERATE_SORTED);
});

on(MsgId.C2S_58, (player, { it }) => {
  if (it !== bodyEquip1 && it !== bodyEquip2) refuse(NOT_THERE);
  player.push(MsgId.S2C_11, { attrs: attributes({ net_usingEquipIndex: it }) });
  characterEvents.changesGear.tell(player.role);
  return { it };
});
