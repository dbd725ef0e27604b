/*
 * Turns a collection's attribute sums into rows for a growth table, split into base attributes
 * shown as plain numbers and all the others shown as percentages. The name lists decide both the
 * group of an attribute and its place within that group. Nothing is stored; only the player's
 * level is read from outside, for converting ratings.
 */
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { getMagicNameById } from '../../core/tables/queries/attributes';
import { ratingPercentage } from '../../items/model/piece';
import type { Body } from '../../net/bodies';
import type { Growth } from '../../ui/kit/growth-table';

const BASE_ATTRIBUTES = ['naiLiVal', 'hpVal', 'defenseVal', 'attackStrenVal', 'magicStrenVal', 'zhenShiDefenseVal'];
const RATE_ATTRIBUTES = ['hpRate', 'liLiangRate', 'minJieRate', 'zhiLiRate'];
const ADVANCED_ATTRIBUTES = [
  'mingZhongVal',
  'baoJiVal',
  'jiSuVal',
  'quanNengVal',
  'jingZhunVal',
  'renXingVal',
  'zhaoJiaVal',
  'shanDuoVal',
  'geDangVal',
  ...RATE_ATTRIBUTES,
];

type AttributeSum = Body<'AttrSum'>;

/**
 * Copies first, because `sort` works in place and the input is readonly. A name missing from
 * `order` gets index -1 and lands before the listed ones, which can only happen among the advanced
 * attributes.
 */
const sortByOrder = (sums: readonly AttributeSum[], order: readonly string[]): AttributeSum[] =>
  [...sums].sort((a, b) => order.indexOf(a.attrName) - order.indexOf(b.attrName));

/** Percentage that a rating gives the player. */
const ratingPercentageOf = ({ attrName, attrNum }: AttributeSum): number =>
  RATE_ATTRIBUTES.includes(attrName)
    ? attrNum * 100
    : (ratingPercentage(attrName, attrNum, GlobalData.playerData.level) ?? 0);

const attributeName = ({ attrName }: AttributeSum): string => getMagicNameById(attrName) ?? attrName;

/** All attributes that the collection gives: numbers, and ratings in percent. */
export function totalsOf(attrs: readonly AttributeSum[]): { base: Growth[]; advanced: Growth[] } {
  const isBase = ({ attrName }: AttributeSum) => BASE_ATTRIBUTES.includes(attrName);
  // A `hpRate` of 0.05 becomes 0.05 × 100 and is shown as "+5.00%".
  return {
    base: sortByOrder(attrs.filter(isBase), BASE_ATTRIBUTES).map((sum) => ({
      name: attributeName(sum),
      now: `+${MyUtils.GetPreciseDecimal(sum.attrNum, 2)}`,
    })),
    advanced: sortByOrder(
      attrs.filter((sum) => !isBase(sum)),
      ADVANCED_ATTRIBUTES,
    ).map((sum) => ({
      name: attributeName(sum),
      now: `+${ratingPercentageOf(sum).toFixed(2)}%`,
      kind: 'affix' as const,
    })),
  };
}
