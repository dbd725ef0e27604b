import { COST_MONEY_TYPE, EquipMainType, ITEM_ID, QUALITY_TYPE } from '../../core/constants/codes';
import { fullLevelOf, levelOf, type OwnPiece, type Piece } from '../model/piece';
import type { GearRow, StageRow } from '../model/rows';
import type { BreakthroughRow, RankRow, ReforgePriceRow, TemperRow, TemperStoneRow, TransformPriceRow } from './tables';

/** An item or a currency, and how many of it. */
type Amount = readonly [id: string, need: number];
/** What smiths ask for. Server and client reckon alike. */
export type Amounts = readonly Amount[];

type Rows<Row> = readonly Readonly<Row>[];

export const SOUL_ESSENCE = 'I0030030';

const gold = (need: number): Amount => [`${COST_MONEY_TYPE.MONEY_B}`, need];
const toAmount = ([id = '', need]: readonly string[]): Amount => [id, Number(need)];

/** What fills both hands costs twice as much. */
const handsOf = ({ otherPlace }: Pick<GearRow, 'otherPlace'>): number => (otherPlace === 1 ? 2 : 1);

const { BOTH_HANDS, RANGED } = EquipMainType;
/** A reforge asks another question, with mostly the same answer. */
const armsOf = ({ mainType }: Pick<GearRow, 'mainType'>): number =>
  mainType === BOTH_HANDS || mainType === RANGED ? 2 : 1;

/** Each lock doubles the stones. */
export function refinePrice(
  piece: Piece,
  stage: Pick<StageRow, 'jingZaoCost'> | undefined,
  base: number,
  locks = 0,
): readonly [stones: Amount, gold: Amount] {
  const { quality } = piece.row;
  const hands = handsOf(piece.row);
  return [
    [ITEM_ID.JINGZAO_ITEM, (stage?.jingZaoCost ?? 0) * (quality - 1) * hands * 2 ** locks],
    gold(base * Math.floor(levelOf(piece) / 10 + 1) * quality * hands),
  ];
}

const resets = ['chongzhi_zi', 'chongzhi_cheng', 'chongzhi_hong'] as const;

/** By quality, from Epic on. */
export function resetPrice({ row }: Piece, stage: StageRow | undefined): Amounts {
  const column = resets[row.quality - QUALITY_TYPE.SHISHI];
  return stage && column ? [toAmount(stage[column])] : [];
}

/** The more often, the dearer, up to the last price there is. */
export function reforgePrice({ row, item }: OwnPiece, rows: Rows<ReforgePriceRow>): Amounts {
  const own = rows.filter(({ quality }) => quality === row.quality);
  const last = own.at(-1);
  const price =
    last && item.reForgeCount >= last.chongzhuCount
      ? last
      : own.find(({ chongzhuCount }) => chongzhuCount === item.reForgeCount);
  return (price?.chongzhuCost ?? []).map(toAmount).map(([id, need]) => [id, need * armsOf(row)]);
}

export function rankPrice({ row, item }: OwnPiece, rows: Rows<RankRow>): Amounts {
  const { upgradeCostspirit = 0, upgradeCostBindMoney = 0 } = rows[item.upgradeJieji] ?? {};
  const hands = handsOf(row);
  return [[SOUL_ESSENCE, upgradeCostspirit * hands], gold(upgradeCostBindMoney * hands)];
}

/** The first two attributes each want stones of their own. */
export function temperPrice({ row, item }: OwnPiece, rows: Rows<TemperRow>, stones: Rows<TemperStoneRow>): Amounts {
  const { refineCostStone = 0, refineCostBindMoney = 0 } = rows[item.refineJieji] ?? {};
  const hands = handsOf(row);
  const own = item.appAttr.slice(0, 2).flatMap(({ strValue }) => stones.find(({ id }) => id === strValue) ?? []);
  return [...own.map(({ itemId }): Amount => [itemId, refineCostStone * hands]), gold(refineCostBindMoney * hands)];
}

export function breakthroughPrice({ item }: OwnPiece, rows: Rows<BreakthroughRow>): Amounts {
  const row = rows[item.leapEquipLv];
  return row ? [toAmount(row.item), gold(row.money)] : [];
}

/** By its level and place. */
export function transformPrice(piece: OwnPiece, rows: Rows<TransformPriceRow>): Amounts {
  const { syEquipmentLv, syTransformCost, place } = piece.row;
  const lv = fullLevelOf(piece);
  const band = syEquipmentLv.findIndex(([low = 0, high = 0]) => low <= lv && lv <= high);
  const isForBothHands = place[0] === 0 && place[1] === 1;
  const key = `mohe_${isForBothHands ? 1 : place[0]}`;
  const [[currency = 0] = [], [base = 0] = []] = rows.find((row) => row.id === key)?.costBase ?? [];
  return [
    toAmount(syTransformCost[Math.max(band, 0)] ?? []),
    [`${currency}`, 5 * base + Math.floor((base * (lv - 60)) / 2)],
  ];
}
