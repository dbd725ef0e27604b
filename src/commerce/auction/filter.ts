import { QUALITY_COLOR } from '../../core/constants/colours';
import { HtmlUtils } from '../../core/html-utils';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import type { AuctionCategoryRow, AuctionSubcategoryRow } from './auction-tables';

/** Value of a filter setting that isn't limited. */
export const ANY = -1;

/** Levels that the filter dialog offers as minimum and maximum. */
export const levelBounds = [1, 10, 20, 30, 40, 50, 60] as const;

/** Chosen category, from wide (all weapons) to narrow (one-handed swords). */
export interface Category {
  kind?: Readonly<AuctionCategoryRow>;
  part?: Readonly<AuctionSubcategoryRow>;
  subType: number;
}

/** All settings of the filter dialog. */
export interface FilterSettings extends Category {
  low: number;
  high: number;
  quality: number;
}

export const NO_FILTER: FilterSettings = { subType: ANY, low: ANY, high: ANY, quality: ANY };

type TextKey = keyof typeof LanguageConst;

/** Text in `LanguageConst` for a key from the filter's tables. */
export const textByKey = (key: string): string => `${LanguageConst[key as TextKey] ?? ''}`;

export const EquipSubTypeName = (subType: number): string => textByKey(`auction_subType_${subType}`);

/** Sets one end of the level range. If the other end isn't limited yet, it becomes the widest. `ANY` clears both. */
export function setLevelBound(choice: FilterSettings, side: 'low' | 'high', level: number): FilterSettings {
  if (level === ANY) return { ...choice, low: ANY, high: ANY };
  const { low, high } = choice;
  const [lowest, highest] = [levelBounds[0], levelBounds.at(-1)!];
  return side === 'low'
    ? { ...choice, low: level, high: high === ANY ? highest : high }
    : { ...choice, low: low === ANY ? lowest : low, high: level };
}

/** Texts and values for the line above the search result that describes the current filter. */
export interface FilterSummary {
  leftLv: number;
  rightLv: number;
  topTabText: string;
  mainTypeTxt: string;
  subTypeTxt: string;
  filterSearch: { quality: number; subType: number };
}

const GREEN = '#2EEF15';
const greenText = (text: string): string => text && HtmlUtils.addColor(text, GREEN);

export function describeFilter({
  leftLv,
  rightLv,
  topTabText,
  mainTypeTxt,
  subTypeTxt,
  filterSearch,
}: FilterSummary): string {
  const { quality, subType } = filterSearch;
  const { auction_filter_level, auction_filter_quality, auction_filter_equip_type } = LanguageConst;
  const parts: string[] = [];
  if (leftLv !== ANY && rightLv !== ANY)
    parts.push(StringUtils.formatStr(auction_filter_level, greenText(`${leftLv}-${rightLv}`)));
  if (quality !== ANY) {
    const name = HtmlUtils.addColor(LanguageConst.qualityName[quality] ?? '', QUALITY_COLOR[quality] ?? GREEN);
    parts.push(StringUtils.formatStr(auction_filter_quality, name));
  }
  if (topTabText) {
    const below = subType === ANY ? '' : `·${subTypeTxt || EquipSubTypeName(subType)}`;
    parts.push(StringUtils.formatStr(auction_filter_equip_type, topTabText, greenText(mainTypeTxt + below)));
  }
  return parts.length ? LanguageConst.auction_filter_one + parts.join(' ') : LanguageConst.auction_filter_all;
}
