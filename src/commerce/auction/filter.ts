import { QUALITY_COLOR } from '../../core/constants/colours';
import { HtmlUtils } from '../../core/html-utils';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import type { KindRow, PartRow } from './auction-tables';

/** -1: any. */
export const ANY = -1;

/** What the filter dialog offers on each side of the level range. */
export const levelBounds = [1, 10, 20, 30, 40, 50, 60] as const;

/** From all weapons down to swords for one hand. */
export interface Category {
  kind?: Readonly<KindRow>;
  part?: Readonly<PartRow>;
  subType: number;
}

/** What is chosen in the filter dialog. */
export interface Choice extends Category {
  low: number;
  high: number;
  quality: number;
}

export const anything: Choice = { subType: ANY, low: ANY, high: ANY, quality: ANY };

type TextKey = keyof typeof LanguageConst;

/** The words that a row of the filter's tables names. */
export const wordsOf = (key: string): string => `${LanguageConst[key as TextKey] ?? ''}`;

export const EquipSubTypeName = (subType: number): string => wordsOf(`auction_subType_${subType}`);

/** One bound alone says nothing: the other one becomes the widest. */
export function withBound(choice: Choice, side: 'low' | 'high', level: number): Choice {
  if (level === ANY) return { ...choice, low: ANY, high: ANY };
  const { low, high } = choice;
  const [lowest, highest] = [levelBounds[0], levelBounds.at(-1)!];
  return side === 'low'
    ? { ...choice, low: level, high: high === ANY ? highest : high }
    : { ...choice, low: low === ANY ? lowest : low, high: level };
}

/** What the line over the result tells of. */
export interface Filter {
  leftLv: number;
  rightLv: number;
  topTabText: string;
  mainTypeTxt: string;
  subTypeTxt: string;
  filterSearch: { quality: number; subType: number };
}

const GREEN = '#2EEF15';
const green = (text: string): string => text && HtmlUtils.addColor(text, GREEN);

export function filterLine({ leftLv, rightLv, topTabText, mainTypeTxt, subTypeTxt, filterSearch }: Filter): string {
  const { quality, subType } = filterSearch;
  const { auction_filter_level, auction_filter_quality, auction_filter_equip_type } = LanguageConst;
  const parts: string[] = [];
  if (leftLv !== ANY && rightLv !== ANY)
    parts.push(StringUtils.formatStr(auction_filter_level, green(`${leftLv}-${rightLv}`)));
  if (quality !== ANY) {
    const name = HtmlUtils.addColor(LanguageConst.qualityName[quality] ?? '', QUALITY_COLOR[quality] ?? GREEN);
    parts.push(StringUtils.formatStr(auction_filter_quality, name));
  }
  if (topTabText) {
    const below = subType === ANY ? '' : `·${subTypeTxt || EquipSubTypeName(subType)}`;
    parts.push(StringUtils.formatStr(auction_filter_equip_type, topTabText, green(mainTypeTxt + below)));
  }
  return parts.length ? LanguageConst.auction_filter_one + parts.join(' ') : LanguageConst.auction_filter_all;
}
