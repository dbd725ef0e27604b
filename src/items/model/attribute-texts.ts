/*
 * Turns raw attribute values into text for a class. getMagicAttrTxt looks up the table row, checks
 * that the class sees the attribute, parses the value to a number or a pair, formats it, and then
 * chooses the form of the output. Classes are counted from 1, so lists by class are indexed with
 * the class minus one. When getMagicAttrTxt gets no class, it uses the player's own.
 */
import { COLOR_CONST } from '../../core/constants/colours';
import { HtmlUtils } from '../../core/html-utils';
import { MyLog } from '../../core/my-log';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { getMagicCfgById, getMagicNameById } from '../../core/tables/queries/attributes';

/** Number, or a minimum and a maximum. */
export type AttributeAmount = number | readonly [number, number];
/** Value as it stands in tables and records: also a range like "10,20", and a part for each class between "#". */
export type AttributeValue = number | string | readonly unknown[] | undefined;

export interface AttributeOptions {
  /** Text between name and value. */
  join?: string;
  /** Returns name and value separately. */
  split?: boolean;
  onlyvalue?: boolean;
  /**
   * Both colours matter just for the coloured form, and replace the attribute's own colour there.
   */
  color?: string;
  value_color?: string;
}

/**
 * These are hidden from every class.
 */
const noShowAttIds: readonly string[] = ['mDefenseValue', 'dsJianShangRate', 'dsZengShangRate'];
/** Each class sees only its own of these attributes. */
const jobAttIds: readonly string[] = ['pAttackValue', 'mAttackValue', 'dAttackValue'];

const ownClass = (): number => GlobalData.playerData.vocation;

export const getMagicColorById = (id: string): string => getMagicCfgById(id)?.sysColor || COLOR_CONST.WHITE;
export const getMagicDisplayNumById = (id: string): number => getMagicCfgById(id)?.twoDisplay ?? 0;

/**
 * A class of -1 means the player's own. The order of jobAttIds is the order of the classes: class
 * 2 sees mAttackValue, and a class above 3 sees none of them.
 */
export function isShowMagicId(id: string, vocation = -1): boolean {
  if (noShowAttIds.includes(id)) return false;
  return !jobAttIds.includes(id) || jobAttIds[(vocation === -1 ? ownClass() : vocation) - 1] === id;
}

/** Parses a value. A list of three has an entry for each class. */
export function parseAttValue(value: AttributeValue, vocation = 1): AttributeAmount {
  const place = vocation - 1;
  // For class 2, "5#6#7" yields "6".
  const part = typeof value === 'string' && value.includes('#') ? value.split('#')[place] : value;
  // The length decides the meaning: [1, 2, 3] gives 2 for class 2, while a list of two stays a
  // range.
  const chosen = Array.isArray(part) && part.length === 3 ? part[place] : part;
  // Single values are wrapped, so that numbers, ranges and lists continue alike. A missing value
  // ends as 0.
  const list: readonly unknown[] = typeof chosen === 'string' ? chosen.split(',') : [chosen].flat();
  return list.length > 1 ? [Number(list[0]), Number(list[1])] : Number(list[0] ?? 0);
}

/** Formats 0.0752 as "7.52%". */
export const percentageText = (part: number): string =>
  `${MyUtils.GetPreciseDecimal(MyUtils.numAccMul(part, 100), 2)}%`;

/** Formats an amount as "12", "10-20" or "15.5%". */
function amountText(amount: AttributeAmount, isPercent: boolean): string {
  // Plain multiplication would turn 0.29 into 28.999999999999996, where the tests expect "29%".
  const write = (one: number) => (isPercent ? `${MyUtils.numAccMul(one, 100)}%` : `${one}`);
  return [amount].flat().map(write).join('-');
}

export function getMagicAttrTxt(
  id: string,
  value: AttributeValue,
  vocation?: number,
  plain?: boolean,
  options?: AttributeOptions & { split?: false },
): string;
export function getMagicAttrTxt(
  id: string,
  value: AttributeValue,
  vocation: number | undefined,
  plain: boolean,
  options: AttributeOptions & { split: true },
): [name: string, value: string] | '';
export function getMagicAttrTxt(
  id: string,
  value: AttributeValue,
  vocation = ownClass(),
  plain = false,
  { join, split, onlyvalue, color, value_color }: AttributeOptions = {},
): string | [string, string] {
  const row = getMagicCfgById(id);
  if (!row) {
    MyLog.log('no such attribute:', id);
    // The id becomes part of the text, so an unknown attribute shows up on screen as well as in
    // the log.
    return `Not configured${id}`;
  }
  if (!isShowMagicId(id, vocation)) return '';
  const name = getMagicNameById(id, vocation) ?? '';
  const text = amountText(parseAttValue(value, vocation), row.isPercent === 1);
  // The first matching form wins: join, then split, onlyvalue and plain. An empty join still
  // counts, since it is compared with undefined.
  if (join !== undefined) return name + join + text;
  if (split) return [name, text];
  if (onlyvalue) return text;
  if (plain) return `${name}:${text}`;
  const usual = getMagicColorById(id);
  return HtmlUtils.addColor(`${name}：`, color ?? usual) + HtmlUtils.addColor(text, value_color ?? usual);
}
