import { BodyEquipParts, EquipMainType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { PopManager } from '../../ui/popups/pop-manager';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { checkPlayerMainHandHave, isBetterAndWearable } from './better';
import { echoEffectOfReplacing } from './echo';
import { getItemInfo, pieceOf } from './owned-items';
import { fullScoreOf, type ItemInfo, type KnownItem, type OwnPiece, type Piece } from './piece';
import { putOnEquip } from './requests';
import { isTwoHanded } from './wearing';

const { Bag, TuoguanBg, ShengWangShop, FubenFenPei, EquipDonate, EquipExchange, PaiMaiHang } = TipsBtnType;

/** Contexts in which a tooltip compares a piece with the worn gear. */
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
/** Kinds of gear of which two pieces can be worn. */
const WEARABLE_TWICE: readonly number[] = [ONE_HAND, FINGER, TRINKET];

/** Worn pieces that a new piece would replace: mostly one, for a staff also what the other hand holds. */
export type ReplacedPieces = readonly [Piece, ...Piece[]];

/** Worn pieces that the piece could replace, one choice for each slot. */
function replacementChoices(piece: Piece): ReplacedPieces[] {
  const { row } = piece;
  const at = (place: number): Piece | undefined => pieceOf(getItemInfo(place, row.pType));
  const places = row.place.filter((place) => place >= 0);
  const [main, off] = [at(ZHUSHOU), at(FUSHOU)];
  const isForHands = places.includes(ZHUSHOU) || places.includes(FUSHOU);
  if (isForHands && main && isTwoHanded(main)) return [[main]];
  if (isTwoHanded(piece) && off) return [main ? [main, off] : [off]];
  return places.flatMap((place): ReplacedPieces[] => {
    const worn = at(place);
    return worn ? [[worn]] : [];
  });
}

/** Power that the pieces add, including what was improved at the forge. */
export const gearPowerOf = (...pieces: readonly Piece[]): number =>
  pieces.reduce((sum, piece) => sum + fullScoreOf(piece, GlobalData.playerData.vocation), 0);

/** Power that the player gains in total if the piece replaces `rivals`. */
export const powerGain = (piece: Piece, rivals: readonly Piece[] = []): number =>
  gearPowerOf(piece) - gearPowerOf(...rivals) + echoEffectOfReplacing(piece, rivals).gain;

/** Slot in which the piece would be worn. */
export const slotFor = ({ row }: Piece, [first]: ReplacedPieces): number => {
  const place = first.item?.currIndexY ?? -1;
  return row.place.includes(place) ? place : row.place[0]!;
};

/** Whether the two pieces can't be worn together. */
function excludeEachOther({ row }: Piece, { row: other }: Piece): boolean {
  const isSame = other.tempId === row.tempId && row.sole === 1;
  return isSame || (other.mainType === row.mainType && !!row.mutexId?.includes(other.tempId));
}

/** Worn pieces with which a tooltip compares the piece. Empty if the piece can simply be worn as well. */
export function comparisonsFor(piece: Piece, context: TipsBtnType): readonly ReplacedPieces[] {
  const worn = showBtnTypes.includes(context) ? replacementChoices(piece) : [];
  const [first] = worn;
  if (!first || worn.length === 2) return worn;
  const [rival] = first;
  return !WEARABLE_TWICE.includes(piece.row.mainType) || isTwoHanded(rival) || excludeEachOther(piece, rival)
    ? worn
    : [];
}

/**
 * Whether the piece is of use in that slot: it must suit what the other hand holds, and not exclude the piece that
 * stays worn.
 */
const isUsefulReplacement = (piece: Piece, rivals: ReplacedPieces, compared: readonly ReplacedPieces[]): boolean =>
  checkPlayerMainHandHave(piece.row.tempId, slotFor(piece, rivals)) &&
  !compared.some((others) => others !== rivals && excludeEachOther(piece, others[0]));

/** Chooses the worn pieces whose replacement brings the most power. */
export function bestReplacement(piece: Piece, compared: readonly ReplacedPieces[]): ReplacedPieces | undefined {
  const choices =
    compared.length > 1 ? compared.filter((rivals) => isUsefulReplacement(piece, rivals, compared)) : compared;
  return choices.reduce<ReplacedPieces | undefined>(
    (best, one) => (best && powerGain(piece, best) >= powerGain(piece, one) ? best : one),
    undefined,
  );
}

/** Worn item that the piece replaces in its slot. `undefined` if the piece goes into another slot. */
export const replacedItemOf = (piece: Piece, rivals?: ReplacedPieces): ItemInfo | undefined => {
  const item = rivals?.[0].item as ItemInfo | undefined;
  return item && slotFor(piece, rivals!) === item.currIndexY ? item : undefined;
};

/** Whether lists and red dots mark the item as better: the player can wear it now, and gains power. */
export function isBetterNow(item: KnownItem | string): boolean {
  const piece = pieceOf(typeof item === 'string' ? { tempId: item } : item);
  return (
    !!piece && isBetterAndWearable(piece) && powerGain(piece, bestReplacement(piece, comparisonsFor(piece, Bag))) > 0
  );
}

/** Puts the piece on instead of `rivals`. Asks first if the player would lose a bonus of the Abyss Echo. */
export function replaceWorn(piece: OwnPiece, rivals?: ReplacedPieces, done?: () => void): void {
  const { lost } = echoEffectOfReplacing(piece, rivals ?? []);
  const wear = () => putOnEquip(piece.item, replacedItemOf(piece, rivals), done);
  const steps = lost.map(({ desc }) => `<color=#ff5a75>${desc}</color>`).join(', ');
  if (steps) PopManager.showPop(`You will lose this Abyss Echo bonus: ${steps}. Replace anyway?`, wear);
  else wear();
}
