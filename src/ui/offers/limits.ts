import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';

/** Something can be had only so often: a day, a week, for ever, or by all players together. */
export interface Limit {
  label: string;
  /** 0: used up. −1: there is no such limit. */
  left: number;
  /** −1: it is known to have no end. */
  of: number;
}

/** "Daily: 2/3 left". Of several the last one that applies is written. */
export function limitLine(limits: readonly Limit[]): string {
  const limit = limits.findLast(({ left, of }) => of > 0 && left >= 0);
  if (limit) return `${limit.label}: ${limit.left}/${limit.of} left`;
  return limits.some(({ of }) => of < 0) ? 'Unlimited' : '';
}

/** How many can still be had; without a limit there is no end to it. */
export const cap = (limits: readonly Limit[]): number =>
  Math.min(...limits.filter(({ left }) => left >= 0).map(({ left }) => left));

const [LEFT, NONE] = ['#2eef15', '#FF5A75'];

/** "Quota: 2/3 left", with markup; nothing without a limit. */
export function quotaOf(bought: number, most: number): string {
  if (most < 0) return '';
  const left = Math.max(0, most - bought);
  return `${StringUtils.formatStr(LanguageConst.txt_8, left ? LEFT : NONE, left, most)}<color=#ffffff> left</color>`;
}

/** "Purchase Limit: 1/3 bought", of packs for real money; nothing without a limit. */
export const purchasesOf = (bought: number, most: number): string =>
  most < 0 ? '' : `${StringUtils.formatStr(LanguageConst.libaoLimitTxt, bought, most)} bought`;
