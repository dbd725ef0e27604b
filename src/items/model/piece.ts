import type { Body } from '../../net/bodies';
import type { GearRow, StageRow } from './rows';

/** What the server tells of an item. */
export type ItemInfo = Body<'ItemInfo'>;
/** Of rewards and prices only the id is known. */
export type KnownItem = Pick<ItemInfo, 'tempId'> &
  Partial<ItemInfo> & {
    /** Of somebody else's: all that he wears. */
    equipOtherlist?: readonly ItemInfo[];
  };

/** A piece of gear. Without a record it is one as the table describes it. */
export interface Piece {
  row: Readonly<GearRow>;
  item?: KnownItem;
}

/** One that somebody has. */
export type OwnPiece = Piece & { item: ItemInfo };

/** With which hand, and what it is: "One-Hand Sword". A ring is just that. */
export const kindOf = ({ equipType1, equipType2 }: Pick<GearRow, 'equipType1' | 'equipType2'>, between = ' '): string =>
  [...new Set([equipType1, equipType2])].filter(Boolean).join(between);

export interface Attribute {
  id: string;
  value: string | number;
  /** Of refined ones. */
  quality?: number;
}

/** Whether it has a level, a score and attributes of its own. */
const isRolled = ({ item }: Piece): boolean => item?.isRandomAttr === 1;

export const levelOf = (piece: Piece): number => (isRolled(piece) ? piece.item!.itemLv : piece.row.itemLv) ?? 0;

export const scoreOf = (piece: Piece): number => (isRolled(piece) ? piece.item!.zhanli : piece.row.zhanli) ?? 0;

/** With what refining has added, which differs by vocation. */
export const fullScoreOf = (piece: Piece, vocation: number): number =>
  scoreOf(piece) + (piece.item?.forgeScore?.[vocation - 1] ?? 0);

/** With what smiths have added. */
export const fullLevelOf = (piece: Piece): number =>
  levelOf(piece) + (piece.item?.upgradeEquipLv ?? 0) + (piece.item?.leapEquipLv ?? 0);

/** The same with the last gain in parentheses: "67(+2)". */
export function shownLevel(piece: Piece): string {
  const { upgradeEquipLv: upgraded = 0, leapEquipLv: leapt = 0 } = piece.item ?? {};
  const level = fullLevelOf(piece);
  return upgraded || leapt ? `${level}(+${leapt || upgraded})` : `${level}`;
}

/** The first stage for that level. */
export const stageOf = (level: number, stages: readonly Readonly<StageRow>[]): Readonly<StageRow> | undefined =>
  stages.find(({ itemLevel: [low = 0, high = 0] }) => low <= level && level <= high);

/** Its attributes are rolled when it is found: nobody knows them yet. */
export const isUnknown = ({ item, row }: Piece): boolean => item?.isRandomAttr === undefined && row.random === 1;

/** What it gives, as it stands in its record or in its row. */
export function attributesOf(piece: Piece) {
  const { row, item } = piece;
  const own = isRolled(piece) ? item : undefined;
  const columns = (name: 'mainAttr' | 'specific' | 'appAttr') => (isUnknown(piece) ? [] : fromColumns(row, name));
  return {
    main: own?.mainAttr?.map(toAttribute) ?? columns('mainAttr'),
    specific: own?.specificAttr?.map(toAttribute) ?? columns('specific'),
    additional: own?.appAttr?.map(toAttribute) ?? columns('appAttr'),
    refined: (item?.forgeAttr ?? []).map(({ attrName: id, attrParam: value, quality }) => ({ id, value, quality })),
  };
}

const toAttribute = ({ strValue: id, strValue2: value }: ItemInfo['mainAttr'][number]): Attribute => ({ id, value });

function fromColumns(row: Readonly<GearRow>, name: 'mainAttr' | 'specific' | 'appAttr'): Attribute[] {
  const list: Attribute[] = [];
  for (let i = 0; row[`${name}_${i}`]; i++)
    list.push({ id: `${row[`${name}_${i}`]}`, value: row[`${name}_${i}Pars`] ?? 0 });
  return list;
}

/** These count as they are, and not as a share. */
const PLAIN = ['attackStrenVal', 'magicStrenVal'];
const STEEP = ['baoJiVal', 'jiSuVal'];

/** How many percent a rating is worth to a character of that level. */
export function shareOf(id: string, value: number, level: number): number | undefined {
  if (PLAIN.includes(id)) return undefined;
  const weight = id === 'quanNengVal' ? 180 : 120;
  return STEEP.includes(id) ? (3750 * value) / (level ** 2 + 150) / weight : (70.8 * value) / (level + 10.8) / weight;
}
