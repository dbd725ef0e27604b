import { EquipMainType, QUALITY_TYPE } from '../../core/constants/codes';
import { fullLevelOf, levelOf, type OwnPiece, type Piece } from '../model/piece';
import type { GearRow, StageRow } from '../model/rows';
import type { ReforgePriceRow, TransformPriceRow } from './tables';

/** What fills both hands costs twice as much. */
export const handsOf = ({ otherPlace }: Pick<GearRow, 'otherPlace'>): number => (otherPlace === 1 ? 2 : 1);

const { BOTH_HANDS, RANGED } = EquipMainType;
/** A reforge asks another question, with mostly the same answer. */
const armsOf = ({ mainType }: Pick<GearRow, 'mainType'>): number =>
  mainType === BOTH_HANDS || mainType === RANGED ? 2 : 1;

/** One or two lines may all be locked; of more, two always stay open. */
export const mostLocks = (lines: number): number => Math.max(Math.min(lines, 2), lines - 2);

/** Each lock doubles the stones. */
export function refinePrice(piece: Piece, stage: Pick<StageRow, 'jingZaoCost'> | undefined, base: number, locks = 0) {
  const { quality } = piece.row;
  const hands = handsOf(piece.row);
  return {
    money: base * Math.floor(levelOf(piece) / 10 + 1) * quality * hands,
    stones: (stage?.jingZaoCost ?? 0) * (quality - 1) * hands * 2 ** locks,
  };
}

/** The more often, the dearer, up to the last price there is. A currency and an amount, an item and how many. */
export function reforgePrice(
  { row, item }: OwnPiece,
  rows: readonly Readonly<ReforgePriceRow>[],
): readonly (readonly [id: string, need: number])[] {
  const own = rows.filter(({ quality }) => quality === row.quality);
  const last = own.at(-1);
  const price =
    last && item.reForgeCount >= last.chongzhuCount
      ? last
      : own.find(({ chongzhuCount }) => chongzhuCount === item.reForgeCount);
  return (price?.chongzhuCost ?? []).map(([id = '', need]) => [id, Number(need) * armsOf(row)] as const);
}

/** By its level and place: an item and how many, a currency and an amount. */
export function transformPrice(
  piece: OwnPiece,
  rows: readonly Readonly<TransformPriceRow>[],
): readonly (readonly [id: string, need: number])[] {
  const { syEquipmentLv, syTransformCost, place } = piece.row;
  const lv = fullLevelOf(piece);
  const band = syEquipmentLv.findIndex(([low = 0, high = 0]) => low <= lv && lv <= high);
  const [id = '', count] = syTransformCost[Math.max(band, 0)] ?? [];
  const isForBothHands = place[0] === 0 && place[1] === 1;
  const key = `mohe_${isForBothHands ? 1 : place[0]}`;
  const [[currency = 0] = [], [base = 0] = []] = rows.find((row) => row.id === key)?.costBase ?? [];
  return [
    [id, Number(count)],
    [`${currency}`, 5 * base + Math.floor((base * (lv - 60)) / 2)],
  ];
}

export const canReforge = ({ row, item }: OwnPiece): boolean =>
  row.quality >= QUALITY_TYPE.SHISHI && row.random === 1 && item.refineJieji <= 0;

/** From this grade on a refined line is red. With so many of them dissolving gives the stones back. */
const RED = 5;
export const REDS = 3;
export const countReds = ({ forgeAttr }: Pick<OwnPiece['item'], 'forgeAttr'>): number =>
  forgeAttr.filter(({ quality }) => quality >= RED).length;
