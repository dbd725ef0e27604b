import { BodyEquipParts, EquipMainType } from '../../core/constants/codes';
import { fullLevelOf, fullScoreOf, type Piece, scoreOf } from './piece';

/** Somebody, and what he wears in the set that a piece is for. */
export interface Wearer {
  vocation: number;
  level: number;
  /** Levels that a privilege takes off what gear asks for. */
  ease: number;
  /** By place. */
  worn: readonly (Piece | undefined)[];
}

const { ZHUSHOU, FUSHOU } = BodyEquipParts;
const { ONE_HAND, MAIN_HAND, OFF_HAND } = EquipMainType;
const FOR_ONE_HAND: readonly number[] = [ONE_HAND, MAIN_HAND, OFF_HAND];

export const isTwoHanded = (piece: Piece | undefined): boolean => piece?.row.otherPlace === 1;
const isFor = ({ row }: Piece, ...places: readonly number[]): boolean =>
  row.place.length === places.length && places.every((place) => row.place.includes(place));
/** Shields, relics and the like. */
const isOnlyForOffHand = (piece: Piece | undefined): boolean => !!piece && isFor(piece, FUSHOU);

export const fitsVocation = ({ row: { vocation } }: { row: Pick<Piece['row'], 'vocation'> }, own: number): boolean =>
  !vocation?.length || vocation.includes(0) || vocation.includes(own);

/** So many pieces somebody can wear. */
export const WORN_SET = 16;

/** How high the gear is that somebody wears, on average. What fills both hands counts for both. */
export function gearLevelOf(worn: readonly (Piece | undefined)[]): number {
  const sum = worn.reduce((all, piece) => all + (piece ? fullLevelOf(piece) * (isTwoHanded(piece) ? 2 : 1) : 0), 0);
  return Math.round(sum / WORN_SET);
}

/** The level that it asks of somebody. */
export const neededLevel = ({ row, item }: Piece, ease: number): number =>
  Math.max(1, (item?.needLv || row.needLv || 1) - ease);

/** Where it would be better than what is worn, and whether his level allows it. */
export function betterPlace(piece: Piece, wearer: Wearer): { place: number; isHighEnough: boolean } | undefined {
  const { row, item } = piece;
  const { worn, level, ease, vocation } = wearer;
  if (!fitsVocation(piece, vocation)) return undefined;
  const found = (place: number, needed = row.needLv) => ({ place, isHighEnough: level >= needed - ease });
  // By itself, or with what refining has added.
  const beats = (places: readonly number[], times = 1) =>
    [scoreOf, fullScoreOf].some(
      (score) =>
        times * score(piece, vocation) >
        places.reduce((sum, place) => sum + (worn[place] ? score(worn[place], vocation) : 0), 0),
    );
  if (FOR_ONE_HAND.includes(row.mainType) && isTwoHanded(worn[ZHUSHOU]))
    return beats([ZHUSHOU], 2) ? found(ZHUSHOU) : undefined;
  if (isTwoHanded(piece)) return beats([ZHUSHOU, FUSHOU]) ? found(ZHUSHOU) : undefined;
  const place = row.place.find((one) => !worn[one] || beats([one]));
  if (place === undefined) return undefined;
  return found(place, row.dmjNeedLv && item?.needLv === row.dmjNeedLv ? row.dmjNeedLv : row.needLv);
}

/** Whether it goes together with what the hands hold: only then it is offered. */
export function handsAllow(piece: Piece, place: number, worn: Wearer['worn']): boolean {
  const [main, off] = [worn[ZHUSHOU], worn[FUSHOU]];
  if (isTwoHanded(piece)) return !isOnlyForOffHand(off);
  if (isOnlyForOffHand(piece)) return !isTwoHanded(main);
  if (isFor(piece, ZHUSHOU, FUSHOU)) return !isTwoHanded(main) && !(place === FUSHOU && isOnlyForOffHand(off));
  return true;
}
