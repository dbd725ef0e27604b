import { BodyEquipParts, ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Piece } from '../../../src/items/model/piece.ts';
import { fitsVocation, isTwoHanded, requiredLevel } from '../../../src/items/model/wearing.ts';
import { premium } from '../../tables/privileges.ts';
import { hasPrivilege, PRIVILEGE_IDS } from '../characters/privileges.ts';
import type { Role } from '../characters/role.ts';
import { addReason, refuse } from '../server/refusals.ts';
import type { InventoryDraft } from './draft.ts';
import { type Item, pieceOf } from './item.ts';

const NO_GEAR = addReason(10855, 'That can not be worn.');
const OTHERS = addReason(10856, 'Only others can wear that.');
const TOO_LOW = addReason(10857, 'Your level is too low for it.');
const ONLY_ONE = addReason(10858, 'You can only wear one of them.');

const { ZHUSHOU, FUSHOU } = BodyEquipParts;
const { pteEquipBag } = ItemIndex;
/** Number of levels by which a privilege lowers the level that gear needs. */
const PRIVILEGE_LEVELS = premium.find(({ id }) => id === `${PRIVILEGE_IDS.SOLO}`)!.equipLv;
/** Value of `binding` for gear that is never bound. */
const NEVER_BINDS = 3;

/** Puts on a piece of gear, in the slot `wanted`, or for -1 in the first free slot that fits. */
export function wear(draft: InventoryDraft, role: Role, item: Item, wanted = -1): void {
  const piece = pieceOf(item) ?? refuse(NO_GEAR);
  const { row } = piece;
  const set = row.pType;
  if (!fitsVocation(piece, role.vocation)) refuse(OTHERS);
  if (
    role.netData.getNumber(NET_ATT.net_lv) <
    requiredLevel(piece, hasPrivilege(role, PRIVILEGE_IDS.SOLO) ? PRIVILEGE_LEVELS : 0)
  )
    refuse(TOO_LOW);
  const bothHands = isTwoHanded(pieceOf(draft.itemAt(set, ZHUSHOU)));
  const free = row.place.find((place) => !draft.itemAt(set, place) && !(place === FUSHOU && bothHands));
  const place = wanted >= 0 ? wanted : (free ?? row.place[0]!);
  if (!row.place.includes(place)) refuse(NO_GEAR);
  if (draft.slotsIn(set).some((other, at) => other && at !== place && cannotWearTogether(piece, pieceOf(other))))
    refuse(ONLY_ONE);
  const bound = row.binding === NEVER_BINDS ? item : draft.change(item, { isBind: 1 });
  draft.move(keepAppearance(draft, draft.itemAt(set, place), bound), set, place);
  freeOtherHand(draft, piece, place);
}

/** Keeps the appearance that was set for a slot, when another piece is put into the slot. */
function keepAppearance(draft: InventoryDraft, before: Item | undefined, next: Item): Item {
  if (!before?.huanHEquipId || next.huanHEquipId) return next;
  draft.change(before, { huanHEquipId: '' });
  return draft.change(next, { huanHEquipId: before.huanHEquipId });
}

const cannotWearTogether = ({ row }: Piece, other: Piece | undefined): boolean =>
  !!other && ((row.sole === 1 && other.row.tempId === row.tempId) || !!row.mutexId?.includes(other.row.tempId));

/** Moves a weapon into the bag if the character can't hold the weapon together with the new one. */
function freeOtherHand(draft: InventoryDraft, piece: Piece, place: number): void {
  const set = piece.row.pType;
  const other = place === ZHUSHOU ? FUSHOU : place === FUSHOU ? ZHUSHOU : undefined;
  const held = other === undefined ? undefined : draft.itemAt(set, other);
  if (!held) return;
  if (isTwoHanded(piece) || isTwoHanded(pieceOf(held))) draft.move(held, pteEquipBag);
}

export const takeOff = (draft: InventoryDraft, item: Item): void => void draft.move(item, pteEquipBag);
