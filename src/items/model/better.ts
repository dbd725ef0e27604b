import { BodyEquipParts, ItemIndex } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { itemServices } from '../services';
import { pieceOf, piecesOf } from './holdings';
import { ItemStore } from './item-store';
import type { KnownItem, Piece } from './piece';
import { betterPlace, fitsVocation, handsAllow, isTwoHanded, neededLevel, type Wearer } from './wearing';

type Better = [isBetter: false] | [isBetter: true, place: number, isHighEnough: boolean];

/** By worn set, until his items change. Lists ask for it with every cell. */
const wearers = new Map<number, { version: number; store: ItemStore; worn: Wearer['worn'] }>();

function wornIn(set: number): Wearer['worn'] {
  const store = ItemStore.getInstance();
  const known = wearers.get(set);
  if (known?.store === store && known.version === store.version) return known.worn;
  const worn = piecesOf(set);
  wearers.set(set, { version: store.version, store, worn });
  return worn;
}

/** The player, in the set that a piece is for. */
const wearerOf = (set: number): Wearer => ({
  vocation: GlobalData.playerData.vocation,
  level: GlobalData.playerData.level,
  ease: itemServices.dulangEquipLv(),
  worn: wornIn(set),
});

const toPiece = (item: KnownItem | string): Piece | undefined =>
  pieceOf(typeof item === 'string' ? { tempId: item } : item);

/** Whether his vocation and his level allow it. */
export function canWear(piece: Piece): boolean {
  const { level, vocation } = GlobalData.playerData;
  return fitsVocation(piece, vocation) && level >= neededLevel(piece, itemServices.dulangEquipLv());
}

const isForSet = (set: number): boolean => set === ItemIndex.bodyEquip1 || set === ItemIndex.bodyEquip2;

/** Whether it is better than what he wears, where, and whether his level allows it. `strict`: it must. */
export function testBetterWearEquip(item: KnownItem | string, strict = false): Better {
  const piece = toPiece(item);
  const found = piece && isForSet(piece.row.pType) && betterPlace(piece, wearerOf(piece.row.pType));
  if (!found || (strict && !found.isHighEnough)) return [false];
  return [true, found.place, found.isHighEnough];
}

/** Whether the hands let it be offered for that place. */
export function checkPlayerMainHandHave(id: string, place: number): boolean {
  const piece = toPiece(id);
  return !piece || handsAllow(piece, place, wornIn(piece.row.pType));
}

/**
 * Whether it is better, he can wear it now, and it goes together with what his hands hold. What fills both hands is
 * better than what both hold together, and is itself laid down for a better blade.
 */
export function fitsNow(piece: Piece): boolean {
  const [isBetter, place = 0] = testBetterWearEquip(piece.item ?? piece.row.tempId, true);
  const worn = wornIn(piece.row.pType);
  const { ZHUSHOU } = BodyEquipParts;
  const changesBoth = isTwoHanded(piece) || (isTwoHanded(worn[ZHUSHOU]) && piece.row.place.includes(ZHUSHOU));
  return isBetter && (changesBoth || handsAllow(piece, place, worn));
}
