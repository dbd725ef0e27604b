/*
 * Carries out one paid step on a piece of gear. The piece is looked up by uuid in the allowed
 * containers, the caller's offer names a price and a change for it, and both are applied within a
 * single change of the bags.
 */
import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import type { Amounts } from '../../../../src/items/forging/prices.ts';
import type { OwnPiece } from '../../../../src/items/model/piece.ts';
import type { Role } from '../../characters/role.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { bagsOf } from '../bags.ts';
import { type Draft, GONE } from '../draft.ts';
import { type Item, pieceOf } from '../goods.ts';

export const UNFIT = addReason(10900, 'Nothing like that can be done with this piece.');
export const HIGHEST = addReason(10901, 'It can go no further.');
export const NOTHING_ROLLED = addReason(10902, 'There is nothing new to keep.');
const TOO_EARLY = addReason(10903, 'Your level is too low for that.');

const { bodyEquip1, bodyEquip2, pteEquipBag } = ItemIndex;
/** Worn, or in the bag: nothing else comes onto the anvil. */
export const AT_HAND: readonly number[] = [bodyEquip1, bodyEquip2, pteEquipBag];

/**
 * Filtering, not wrapping, gives an empty list for a container outside AT_HAND, so that bring then
 * refuses with GONE.
 */
export const lyingIn = (container: number): readonly number[] => AT_HAND.filter((one) => one === container);

export function bring(draft: Draft, uuid: string, containers = AT_HAND): OwnPiece {
  const item = containers.flatMap((one) => draft.in(one)).find((one) => one?.uuid === uuid);
  return pieceOf(item) ?? refuse(GONE);
}

export function askLevel({ record }: Role, lv: number): void {
  if (record.lv < lv) refuse(TOO_EARLY);
}

/** What is asked for a piece, and what it becomes. */
type Offer = readonly [price: Amounts, change: Partial<Item>];

/** He has paid and the piece is another, or nothing has happened. */
export function forge(
  role: Role,
  uuid: string,
  containers: readonly number[],
  offer: (piece: OwnPiece) => Offer,
): OwnPiece {
  // Carries the result out of the callback. It is set as the callback's last step, so the
  // assertion on return needs change to have run it to the end.
  let forged: OwnPiece | undefined;
  bagsOf(role).change((draft) => {
    const { row, item } = bring(draft, uuid, containers);
    const [price, change] = offer({ row, item });
    for (const [id, count] of price) draft.spend(role, id, count);
    // The row is the one found before the change; the item is what the draft returns after it.
    forged = { row, item: draft.change(item, change) };
  });
  return forged!;
}
