import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { ForgePrice } from '../../../../src/items/forging/prices.ts';
import type { OwnPiece } from '../../../../src/items/model/piece.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { bagsOf } from '../bags.ts';
import { GONE, type InventoryDraft } from '../draft.ts';
import { type Item, pieceOf } from '../item.ts';

export const UNFIT = addReason(10900, 'Nothing like that can be done with this piece.');
export const HIGHEST = addReason(10901, 'It can go no further.');
export const NOTHING_ROLLED = addReason(10902, 'There is nothing new to keep.');
const TOO_EARLY = addReason(10903, 'Your level is too low for that.');

const { bodyEquip1, bodyEquip2, pteEquipBag } = ItemIndex;
/** Containers whose gear can be forged: both worn sets and the gear bag. */
export const FORGING_CONTAINERS: readonly number[] = [bodyEquip1, bodyEquip2, pteEquipBag];

export const onlyContainer = (container: number): readonly number[] =>
  FORGING_CONTAINERS.filter((one) => one === container);

export function findPiece(draft: InventoryDraft, uuid: string, containers = FORGING_CONTAINERS): OwnPiece {
  const item = containers.flatMap((one) => draft.slotsIn(one)).find((one) => one?.uuid === uuid);
  return pieceOf(item) ?? refuse(GONE);
}

export function requireLevel({ record }: Role, lv: number): void {
  if (record.lv < lv) refuse(TOO_EARLY);
}

/** Price of a forging step, and the fields of the piece that the step changes. */
type ForgeStep = readonly [price: ForgePrice, change: Partial<Item>];

/** Takes the price and changes the piece, or throws a refusal and changes nothing. Returns the changed piece. */
export function forge(
  role: Role,
  uuid: string,
  containers: readonly number[],
  offer: (piece: OwnPiece) => ForgeStep,
): OwnPiece {
  let forged: OwnPiece | undefined;
  bagsOf(role).change((draft) => {
    const { row, item } = findPiece(draft, uuid, containers);
    const [price, change] = offer({ row, item });
    for (const [id, count] of price) draft.spend(role, id, count);
    forged = { row, item: draft.change(item, change) };
  });
  return forged!;
}
