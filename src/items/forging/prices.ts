import { COST_MONEY_TYPE, EquipMainType, ITEM_ID, QUALITY_TYPE } from '../../core/constants/codes';
import { fullLevelOf, levelOf, type OwnPiece, type Piece } from '../model/piece';
import type { GearRow, StageRow } from '../model/rows';
import type { BreakthroughRow, RankRow, ReforgePriceRow, TemperRow, TemperStoneRow, TransformPriceRow } from './tables';

/** Item or currency id, and the number that is needed. */
type PriceEntry = readonly [id: string, need: number];
/** Price of a forge operation: ids of items or currencies, and how many of each. */
export type ForgePrice = readonly PriceEntry[];

type TableRows<Row> = readonly Readonly<Row>[];

export const SOUL_ESSENCE = 'I0030030';

const goldPriceEntry = (need: number): PriceEntry => [`${COST_MONEY_TYPE.MONEY_B}`, need];
const priceEntryOf = ([id = '', need]: readonly string[]): PriceEntry => [id, Number(need)];

/** Price factor: gear that takes both hands costs twice as much. */
const twoHandedPriceFactor = ({ otherPlace }: Pick<GearRow, 'otherPlace'>): number => (otherPlace === 1 ? 2 : 1);

const { BOTH_HANDS, RANGED } = EquipMainType;
/** Price factor of a reforge. It depends on the kind of weapon instead of its slots. */
const reforgePriceFactor = ({ mainType }: Pick<GearRow, 'mainType'>): number =>
  mainType === BOTH_HANDS || mainType === RANGED ? 2 : 1;

/** Price of refining. Each locked attribute doubles the stones. */
export function refinePrice(
  piece: Piece,
  stage: Pick<StageRow, 'jingZaoCost'> | undefined,
  base: number,
  locks = 0,
): readonly [stones: PriceEntry, gold: PriceEntry] {
  const { quality } = piece.row;
  const hands = twoHandedPriceFactor(piece.row);
  return [
    [ITEM_ID.JINGZAO_ITEM, (stage?.jingZaoCost ?? 0) * (quality - 1) * hands * 2 ** locks],
    goldPriceEntry(base * Math.floor(levelOf(piece) / 10 + 1) * quality * hands),
  ];
}

const resetPriceColumns = ['chongzhi_zi', 'chongzhi_cheng', 'chongzhi_hong'] as const;

/** Price of resetting refined attributes. It depends on the quality, from Epic on. */
export function resetPrice({ row }: Piece, stage: StageRow | undefined): ForgePrice {
  const column = resetPriceColumns[row.quality - QUALITY_TYPE.SHISHI];
  return stage && column ? [priceEntryOf(stage[column])] : [];
}

/** Price of a reforge. It rises with each reforge of the piece, up to the last price in the table. */
export function reforgePrice({ row, item }: OwnPiece, rows: TableRows<ReforgePriceRow>): ForgePrice {
  const own = rows.filter(({ quality }) => quality === row.quality);
  const last = own.at(-1);
  const price =
    last && item.reForgeCount >= last.chongzhuCount
      ? last
      : own.find(({ chongzhuCount }) => chongzhuCount === item.reForgeCount);
  return (price?.chongzhuCost ?? []).map(priceEntryOf).map(([id, need]) => [id, need * reforgePriceFactor(row)]);
}

export function rankPrice({ row, item }: OwnPiece, rows: TableRows<RankRow>): ForgePrice {
  const { upgradeCostspirit = 0, upgradeCostBindMoney = 0 } = rows[item.upgradeJieji] ?? {};
  const hands = twoHandedPriceFactor(row);
  return [[SOUL_ESSENCE, upgradeCostspirit * hands], goldPriceEntry(upgradeCostBindMoney * hands)];
}

/** Price of tempering. Each of the first two additional attributes needs stones of its own kind. */
export function temperPrice(
  { row, item }: OwnPiece,
  rows: TableRows<TemperRow>,
  stones: TableRows<TemperStoneRow>,
): ForgePrice {
  const { refineCostStone = 0, refineCostBindMoney = 0 } = rows[item.refineJieji] ?? {};
  const hands = twoHandedPriceFactor(row);
  const own = item.appAttr.slice(0, 2).flatMap(({ strValue }) => stones.find(({ id }) => id === strValue) ?? []);
  return [
    ...own.map(({ itemId }): PriceEntry => [itemId, refineCostStone * hands]),
    goldPriceEntry(refineCostBindMoney * hands),
  ];
}

export function breakthroughPrice({ item }: OwnPiece, rows: TableRows<BreakthroughRow>): ForgePrice {
  const row = rows[item.leapEquipLv];
  return row ? [priceEntryOf(row.item), goldPriceEntry(row.money)] : [];
}

/** Price of a transformation into abyss gear. It depends on the level and the slot of the piece. */
export function transformPrice(piece: OwnPiece, rows: TableRows<TransformPriceRow>): ForgePrice {
  const { syEquipmentLv, syTransformCost, place } = piece.row;
  const lv = fullLevelOf(piece);
  const band = syEquipmentLv.findIndex(([low = 0, high = 0]) => low <= lv && lv <= high);
  const isForBothHands = place[0] === 0 && place[1] === 1;
  const key = `mohe_${isForBothHands ? 1 : place[0]}`;
  const [[currency = 0] = [], [base = 0] = []] = rows.find((row) => row.id === key)?.costBase ?? [];
  return [
    priceEntryOf(syTransformCost[Math.max(band, 0)] ?? []),
    [`${currency}`, 5 * base + Math.floor((base * (lv - 60)) / 2)],
  ];
}
