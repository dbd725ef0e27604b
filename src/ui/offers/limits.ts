import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';

/** Limit on how often something can be bought: a day, a week, in total, or by all players together. */
export interface Limit {
  label: string;
  /** Remaining number. 0: used up. −1: there is no such limit. */
  left: number;
  /** Total number that can be bought. −1: unlimited. */
  of: number;
}

/** Returns a text such as "Daily: 2/3 left". Of several limits, the last one that applies is used. */
export function limitLine(limits: readonly Limit[]): string {
  const limit = limits.findLast(({ left, of }) => of > 0 && left >= 0);
  if (limit) return `${limit.label}: ${limit.left}/${limit.of} left`;
  return limits.some(({ of }) => of < 0) ? 'Unlimited' : '';
}

/** Number that the player can still buy. `Infinity` without a limit. */
export const remainingPurchases = (limits: readonly Limit[]): number =>
  Math.min(...limits.filter(({ left }) => left >= 0).map(({ left }) => left));

const [LEFT_COLOUR, USED_UP_COLOUR] = ['#2eef15', '#FF5A75'];

/** Returns "Quota: 2/3 left" with markup, or an empty text if there is no limit. */
export function quotaText(bought: number, most: number): string {
  if (most < 0) return '';
  const left = Math.max(0, most - bought);
  return `${StringUtils.formatStr(LanguageConst.txt_8, left ? LEFT_COLOUR : USED_UP_COLOUR, left, most)}<color=#ffffff> left</color>`;
}

/** Returns "Purchase Limit: 1/3 bought" for packs that cost real money, or an empty text if there is no limit. */
export const purchaseLimitText = (bought: number, most: number): string =>
  most < 0 ? '' : `${StringUtils.formatStr(LanguageConst.libaoLimitTxt, bought, most)} bought`;
