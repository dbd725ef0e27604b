import { BodyEquipParts, ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { itemServices } from '../services';
import { ItemStore } from './item-store';
import { pieceOf, piecesOf } from './owned-items';
import type { KnownItem, Piece } from './piece';
import { betterSlot, canHoldWithWornWeapons, fitsVocation, isTwoHanded, requiredLevel, type Wearer } from './wearing';

type BetterResult = [isBetter: false] | [isBetter: true, place: number, isHighEnough: boolean];

/** Worn pieces by set, cached until the items change: lists need them for every cell. */
const wornCache = new Map<number, { version: number; store: ItemStore; worn: Wearer['worn'] }>();

function wornPiecesIn(set: number): Wearer['worn'] {
  const store = ItemStore.getInstance();
  const known = wornCache.get(set);
  if (known?.store === store && known.version === store.version) return known.worn;
  const worn = piecesOf(set);
  wornCache.set(set, { version: store.version, store, worn });
  return worn;
}

/** The player as wearer of a set, for the rules about gear. */
const wearerOf = (set: number): Wearer => ({
  vocation: GlobalData.playerData.vocation,
  level: GlobalData.playerData.level,
  ease: itemServices.dulangEquipLv(),
  worn: wornPiecesIn(set),
});

const pieceOfItemOrId = (item: KnownItem | string): Piece | undefined =>
  pieceOf(typeof item === 'string' ? { tempId: item } : item);

/** Whether the player's class and level allow the piece. */
export function canWear(piece: Piece): boolean {
  const { level, vocation } = GlobalData.playerData;
  return fitsVocation(piece, vocation) && level >= requiredLevel(piece, itemServices.dulangEquipLv());
}

const isWornSet = (set: number): boolean => set === ItemIndex.bodyEquip1 || set === ItemIndex.bodyEquip2;

/**
 * Whether the item is better than the worn one, in which slot, and whether the player's level allows it. `strict`: an
 * item above the player's level doesn't count as better.
 */
export function testBetterWearEquip(item: KnownItem | string, strict = false): BetterResult {
  const piece = pieceOfItemOrId(item);
  const found = piece && isWornSet(piece.row.pType) && betterSlot(piece, wearerOf(piece.row.pType));
  if (!found || (strict && !found.isHighEnough)) return [false];
  return [true, found.place, found.isHighEnough];
}

/** Whether the weapons in the player's hands allow offering the item for that slot. */
export function checkPlayerMainHandHave(id: string, place: number): boolean {
  const piece = pieceOfItemOrId(id);
  return !piece || canHoldWithWornWeapons(piece, place, wornPiecesIn(piece.row.pType));
}

/**
 * Whether the piece is better, can be worn now, and fits the weapons in the player's hands. A two-handed weapon is
 * compared with both hands together, and can be replaced by a better one-handed one.
 */
export function isBetterAndWearable(piece: Piece): boolean {
  const [isBetter, place = 0] = testBetterWearEquip(piece.item ?? piece.row.tempId, true);
  const worn = wornPiecesIn(piece.row.pType);
  const { ZHUSHOU } = BodyEquipParts;
  const changesBoth = isTwoHanded(piece) || (isTwoHanded(worn[ZHUSHOU]) && piece.row.place.includes(ZHUSHOU));
  return isBetter && (changesBoth || canHoldWithWornWeapons(piece, place, worn));
}
