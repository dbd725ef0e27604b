import { BodyEquipParts, EquipMainType } from '../../core/constants/codes';
import { fullLevelOf, fullScoreOf, type Piece, scoreOf } from './piece';

/** Character whose gear is checked, with the pieces of one worn set. */
export interface Wearer {
  vocation: number;
  level: number;
  /** Levels by which a privilege lowers the required level of gear. */
  ease: number;
  /** Worn pieces by slot. */
  worn: readonly (Piece | undefined)[];
}

const { ZHUSHOU, FUSHOU } = BodyEquipParts;
const { ONE_HAND, MAIN_HAND, OFF_HAND } = EquipMainType;
const ONE_HAND_SLOT_KINDS: readonly number[] = [ONE_HAND, MAIN_HAND, OFF_HAND];

export const isTwoHanded = (piece: Piece | undefined): boolean => piece?.row.otherPlace === 1;
const fitsExactly = ({ row }: Piece, ...places: readonly number[]): boolean =>
  row.place.length === places.length && places.every((place) => row.place.includes(place));
/** Whether only the off hand can hold the piece: shields, relics and similar. */
const isOnlyForOffHand = (piece: Piece | undefined): boolean => !!piece && fitsExactly(piece, FUSHOU);

export const fitsVocation = ({ row: { vocation } }: { row: Pick<Piece['row'], 'vocation'> }, own: number): boolean =>
  !vocation?.length || vocation.includes(0) || vocation.includes(own);

/** Number of slots in a worn set. */
export const WORN_SLOT_COUNT = 16;

/** Average level of the worn gear. A two-handed weapon counts for both hands. */
export function averageGearLevel(worn: readonly (Piece | undefined)[]): number {
  const sum = worn.reduce((all, piece) => all + (piece ? fullLevelOf(piece) * (isTwoHanded(piece) ? 2 : 1) : 0), 0);
  return Math.round(sum / WORN_SLOT_COUNT);
}

/** Level that a character needs to wear the piece. */
export const requiredLevel = ({ row, item }: Piece, ease: number): number =>
  Math.max(1, (item?.needLv || row.needLv || 1) - ease);

/** Slot in which the piece would be better than the worn one, and whether the wearer's level allows it. */
export function betterSlot(piece: Piece, wearer: Wearer): { place: number; isHighEnough: boolean } | undefined {
  const { row, item } = piece;
  const { worn, level, ease, vocation } = wearer;
  if (!fitsVocation(piece, vocation)) return undefined;
  const found = (place: number, needed = row.needLv) => ({ place, isHighEnough: level >= needed - ease });
  // Compares the plain scores, and those with refined attributes. It is enough if one of them is higher.
  const beats = (places: readonly number[], times = 1) =>
    [scoreOf, fullScoreOf].some(
      (score) =>
        times * score(piece, vocation) >
        places.reduce((sum, place) => sum + (worn[place] ? score(worn[place], vocation) : 0), 0),
    );
  if (ONE_HAND_SLOT_KINDS.includes(row.mainType) && isTwoHanded(worn[ZHUSHOU]))
    return beats([ZHUSHOU], 2) ? found(ZHUSHOU) : undefined;
  if (isTwoHanded(piece)) return beats([ZHUSHOU, FUSHOU]) ? found(ZHUSHOU) : undefined;
  const place = row.place.find((one) => !worn[one] || beats([one]));
  if (place === undefined) return undefined;
  return found(place, row.dmjNeedLv && item?.needLv === row.dmjNeedLv ? row.dmjNeedLv : row.needLv);
}

/** Whether the piece can be held together with the weapons in the hands. Otherwise it isn't offered. */
export function canHoldWithWornWeapons(piece: Piece, place: number, worn: Wearer['worn']): boolean {
  const [main, off] = [worn[ZHUSHOU], worn[FUSHOU]];
  if (isTwoHanded(piece)) return !isOnlyForOffHand(off);
  if (isOnlyForOffHand(piece)) return !isTwoHanded(main);
  if (fitsExactly(piece, ZHUSHOU, FUSHOU)) return !isTwoHanded(main) && !(place === FUSHOU && isOnlyForOffHand(off));
  return true;
}
