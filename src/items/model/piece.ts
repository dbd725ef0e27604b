import type { Body } from '../../net/bodies';
import type { GearRow, StageRow } from './rows';

/** Record of an item, as sent by the server. */
export type ItemInfo = Body<'ItemInfo'>;
/** Item of which at least the id is known. Rewards and prices have nothing else. */
export type KnownItem = Pick<ItemInfo, 'tempId'> &
  Partial<ItemInfo> & {
    /** All gear that the owner wears, if that is another player. */
    equipOtherlist?: readonly ItemInfo[];
  };

/** Piece of gear. Without `item` it is a piece as the table describes it. */
export interface Piece {
  row: Readonly<GearRow>;
  item?: KnownItem;
}

/** Piece of gear that somebody owns. */
export type OwnPiece = Piece & { item: ItemInfo };

/** Kind of the piece with the hand that holds it: "One-Hand Sword". Other gear is only named: "Ring". */
export const gearKindText = (
  { equipType1, equipType2 }: Pick<GearRow, 'equipType1' | 'equipType2'>,
  between = ' ',
): string => [...new Set([equipType1, equipType2])].filter(Boolean).join(between);

export interface GearAttribute {
  id: string;
  value: string | number;
  /** Grade of a refined attribute. */
  quality?: number;
}

/** Whether the piece has its own level, score and attributes, not those of the table. */
const hasRolledValues = ({ item }: Piece): boolean => item?.isRandomAttr === 1;

export const levelOf = (piece: Piece): number => (hasRolledValues(piece) ? piece.item!.itemLv : piece.row.itemLv) ?? 0;

export const scoreOf = (piece: Piece): number => (hasRolledValues(piece) ? piece.item!.zhanli : piece.row.zhanli) ?? 0;

/** Score including refined attributes, which differs by class. */
export const fullScoreOf = (piece: Piece, vocation: number): number =>
  scoreOf(piece) + (piece.item?.forgeScore?.[vocation - 1] ?? 0);

/** Level including the levels that were added at the forge. */
export const fullLevelOf = (piece: Piece): number =>
  levelOf(piece) + (piece.item?.upgradeEquipLv ?? 0) + (piece.item?.leapEquipLv ?? 0);

/** Full level with the last gain in parentheses: "67(+2)". */
export function levelText(piece: Piece): string {
  const { upgradeEquipLv: upgraded = 0, leapEquipLv: leapt = 0 } = piece.item ?? {};
  const level = fullLevelOf(piece);
  return upgraded || leapt ? `${level}(+${leapt || upgraded})` : `${level}`;
}

/** First stage of gear whose range of levels includes the level. */
export const stageOf = (level: number, stages: readonly Readonly<StageRow>[]): Readonly<StageRow> | undefined =>
  stages.find(({ itemLevel: [low = 0, high = 0] }) => low <= level && level <= high);

/** Whether the attributes aren't known yet: they are rolled when the piece is found. */
export const isNotRolledYet = ({ item, row }: Piece): boolean => item?.isRandomAttr === undefined && row.random === 1;

/** Attributes of the piece, from its record or else from its table row. */
export function attributesOf(piece: Piece) {
  const { row, item } = piece;
  const own = hasRolledValues(piece) ? item : undefined;
  const columns = (name: 'mainAttr' | 'specific' | 'appAttr') =>
    isNotRolledYet(piece) ? [] : attributesFromColumns(row, name);
  return {
    main: own?.mainAttr?.map(toAttribute) ?? columns('mainAttr'),
    specific: own?.specificAttr?.map(toAttribute) ?? columns('specific'),
    additional: own?.appAttr?.map(toAttribute) ?? columns('appAttr'),
    refined: (item?.forgeAttr ?? []).map(({ attrName: id, attrParam: value, quality }) => ({ id, value, quality })),
  };
}

const toAttribute = ({ strValue: id, strValue2: value }: ItemInfo['mainAttr'][number]): GearAttribute => ({
  id,
  value,
});

function attributesFromColumns(row: Readonly<GearRow>, name: 'mainAttr' | 'specific' | 'appAttr'): GearAttribute[] {
  const list: GearAttribute[] = [];
  for (let i = 0; row[`${name}_${i}`]; i++)
    list.push({ id: `${row[`${name}_${i}`]}`, value: row[`${name}_${i}Pars`] ?? 0 });
  return list;
}

/** Attributes that are shown as they are, not as a percentage. */
const ATTRIBUTES_WITHOUT_PERCENTAGE = ['attackStrenVal', 'magicStrenVal'];
/** Attributes whose percentage falls faster with the level. */
const LEVEL_SENSITIVE_ATTRIBUTES = ['baoJiVal', 'jiSuVal'];

/** Percentage that a rating gives a character of that level. */
export function ratingPercentage(id: string, value: number, level: number): number | undefined {
  if (ATTRIBUTES_WITHOUT_PERCENTAGE.includes(id)) return undefined;
  const weight = id === 'quanNengVal' ? 180 : 120;
  return LEVEL_SENSITIVE_ATTRIBUTES.includes(id)
    ? (3750 * value) / (level ** 2 + 150) / weight
    : (70.8 * value) / (level + 10.8) / weight;
}
