import { BodyEquipParts, EquipMainType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { PopManager } from '../../ui/popups/pop-manager';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { checkPlayerMainHandHave, fitsNow } from './better';
import { echoAfter } from './echo';
import { getItemInfo, pieceOf } from './holdings';
import { fullScoreOf, type ItemInfo, type KnownItem, type OwnPiece, type Piece } from './piece';
import { putOnEquip } from './requests';
import { isTwoHanded } from './wearing';

const { Bag, TuoguanBg, ShengWangShop, FubenFenPei, EquipDonate, EquipExchange, PaiMaiHang } = TipsBtnType;

/** Where a piece is shown beside what is worn. */
export const showBtnTypes: readonly TipsBtnType[] = [
  Bag,
  TuoguanBg,
  ShengWangShop,
  FubenFenPei,
  EquipDonate,
  EquipExchange,
  PaiMaiHang,
];

const { ZHUSHOU, FUSHOU } = BodyEquipParts;
const { ONE_HAND, FINGER, TRINKET } = EquipMainType;
/** Of these a second one can be worn. */
const DOUBLE: readonly number[] = [ONE_HAND, FINGER, TRINKET];

/** What goes when a piece comes: mostly one thing, for a staff also what the other hand holds. */
export type Rivals = readonly [Piece, ...Piece[]];

/** What would have to make room for it, one choice for each place. */
function wornInstead(piece: Piece): Rivals[] {
  const { row } = piece;
  const at = (place: number): Piece | undefined => pieceOf(getItemInfo(place, row.pType));
  const places = row.place.filter((place) => place >= 0);
  const [main, off] = [at(ZHUSHOU), at(FUSHOU)];
  const isForHands = places.includes(ZHUSHOU) || places.includes(FUSHOU);
  if (isForHands && main && isTwoHanded(main)) return [[main]];
  if (isTwoHanded(piece) && off) return [main ? [main, off] : [off]];
  return places.flatMap((place): Rivals[] => {
    const worn = at(place);
    return worn ? [[worn]] : [];
  });
}

/** What they add to the power of whoever wears them, with what smiths have made of them. */
export const powerOf = (...pieces: readonly Piece[]): number =>
  pieces.reduce((sum, piece) => sum + fullScoreOf(piece, GlobalData.playerData.vocation), 0);

/** How much stronger he is with it, all in all. */
export const gainOf = (piece: Piece, rivals: readonly Piece[] = []): number =>
  powerOf(piece) - powerOf(...rivals) + echoAfter(piece, rivals).gain;

/** Where it would lie then. */
export const placeFor = ({ row }: Piece, [first]: Rivals): number => {
  const place = first.item?.currIndexY ?? -1;
  return row.place.includes(place) ? place : row.place[0]!;
};

/** Of some pieces only one can be worn. */
function excludes({ row }: Piece, { row: other }: Piece): boolean {
  const isSame = other.tempId === row.tempId && row.sole === 1;
  return isSame || (other.mainType === row.mainType && !!row.mutexId?.includes(other.tempId));
}

/** What it is compared with: nothing, when it would simply be worn as well. */
export function comparedWith(piece: Piece, context: TipsBtnType): readonly Rivals[] {
  const worn = showBtnTypes.includes(context) ? wornInstead(piece) : [];
  const [first] = worn;
  if (!first || worn.length === 2) return worn;
  const [rival] = first;
  return !DOUBLE.includes(piece.row.mainType) || isTwoHanded(rival) || excludes(piece, rival) ? worn : [];
}

/** A second blade is no gain for whoever holds a shield, and what the other piece excludes can't be worn beside it. */
const isSensible = (piece: Piece, rivals: Rivals, compared: readonly Rivals[]): boolean =>
  checkPlayerMainHandHave(piece.row.tempId, placeFor(piece, rivals)) &&
  !compared.some((others) => others !== rivals && excludes(piece, others[0]));

/** What it had best replace, of all that it is compared with. */
export function bestChoice(piece: Piece, compared: readonly Rivals[]): Rivals | undefined {
  const choices = compared.length > 1 ? compared.filter((rivals) => isSensible(piece, rivals, compared)) : compared;
  return choices.reduce<Rivals | undefined>(
    (best, one) => (best && gainOf(piece, best) >= gainOf(piece, one) ? best : one),
    undefined,
  );
}

/** Whose place it takes. What the other hand holds can have to go too: then it doesn't come there. */
export const targetOf = (piece: Piece, rivals?: Rivals): ItemInfo | undefined => {
  const item = rivals?.[0].item as ItemInfo | undefined;
  return item && placeFor(piece, rivals!) === item.currIndexY ? item : undefined;
};

/** What lists and dots call better: he can wear it now, and is stronger with it. */
export function isBetterNow(item: KnownItem | string): boolean {
  const piece = pieceOf(typeof item === 'string' ? { tempId: item } : item);
  return !!piece && fitsNow(piece) && gainOf(piece, bestChoice(piece, comparedWith(piece, Bag))) > 0;
}

/** Puts it on instead of what is worn there. Whoever would lose a step of the Abyss Echo is asked. */
export function replace(piece: OwnPiece, rivals?: Rivals, done?: () => void): void {
  const { lost } = echoAfter(piece, rivals ?? []);
  const wear = () => putOnEquip(piece.item, targetOf(piece, rivals), done);
  const steps = lost.map(({ desc }) => `<color=#ff5a75>${desc}</color>`).join(', ');
  if (steps) PopManager.showPop(`You will lose this Abyss Echo bonus: ${steps}. Replace anyway?`, wear);
  else wear();
}
