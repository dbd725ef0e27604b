/*
 * Builds the rows in which attributes appear with one value, or with an old and a new one. Ids and
 * values are parallel arrays, paired by index. The full comparison drops hidden ids from both
 * sides, looks values up by id, parses them to a number or a range, and formats them for the class
 * in GlobalData. The other comparisons skip that filter and work from a single list.
 */
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { getMagicCfgById } from '../../core/tables/queries/attributes';
import {
  type AttributeAmount,
  type AttributeValue,
  getMagicAttrTxt,
  isShowMagicId,
  parseAttValue,
} from './attribute-texts';

type AttributeValues = readonly AttributeValue[];

export interface ComparedAttribute {
  name: string;
  value: string;
  /** Difference to the new value, or the new value itself. */
  change?: string;
  sysColor?: string;
}

/** Removes attributes that the player's class doesn't see. */
export function getNewMagicsAndPars(
  ids: readonly string[],
  values: AttributeValues,
): [ids: string[], values: AttributeValue[]] {
  // Places are collected instead of ids, so that each id keeps its own value after the filter.
  const shown = ids.flatMap((id, place) => (isShowMagicId(id) ? [place] : []));
  return [shown.map((place) => ids[place]!), shown.map((place) => values[place])];
}

function nameAndValueOf(id: string, value: AttributeValue | AttributeAmount): { name: string; value: string } {
  const [name = '', text = ''] = getMagicAttrTxt(id, value, GlobalData.playerData.vocation, true, { split: true });
  return { name, value: text };
}

/**
 * Zero counts as no value, just like a missing one.
 */
const hasValue = (value: AttributeValue): boolean => value !== undefined && value !== 0 && value !== '';

/** Lists values with their increase, or with the new value if `difference` is false. */
export function getCompareMagicAttr(
  ids: readonly string[],
  values: AttributeValues,
  ids2: readonly string[] = [],
  values2: AttributeValues = [],
  difference = true,
): ComparedAttribute[] {
  const [before, old] = getNewMagicsAndPars(ids, values);
  const [after, next] = getNewMagicsAndPars(ids2, values2);
  const valueIn = (list: readonly string[], all: AttributeValues, id: string) => all[list.indexOf(id)];
  // The longer list supplies the ids and their order; on a tie it is the old list.
  return (after.length > before.length ? after : before).map((id) => {
    const { vocation } = GlobalData.playerData;
    const sysColor = getMagicCfgById(id)?.sysColor || undefined;
    const [from, to] = [valueIn(before, old, id), valueIn(after, next, id)];
    // Without a new value the row shows the old one and has no change.
    if (!hasValue(to)) return { ...nameAndValueOf(id, from), sysColor };
    const end = parseAttValue(to, vocation);
    // Without an old value the start takes the shape of the new one: "1,2" is listed as 0-0 with
    // the change 1-2.
    const start = hasValue(from) ? parseAttValue(from, vocation) : typeof end === 'number' ? 0 : ([0, 0] as const);
    const change = difference ? subtractAmounts(end, start) : end;
    return { ...nameAndValueOf(id, start), change: nameAndValueOf(id, change).value, sysColor };
  });
}

function subtractAmounts(end: AttributeAmount, start: AttributeAmount): AttributeAmount {
  // A single start counts for both ends, so going from 5 to 10-20 gives 5-15. If the end is a
  // single number, the lower start is subtracted.
  const [low, high = low] = [start].flat() as number[];
  if (typeof end === 'number') return MyUtils.numFloatSub(end, low ?? 0);
  return [MyUtils.numFloatSub(end[0], low ?? 0), MyUtils.numFloatSub(end[1], high ?? 0)];
}

/**
 * Unknown ids are dropped, so the result can be shorter than the input.
 */
export const getCompareNewMagicAttr = (ids: readonly string[], values: AttributeValues): ComparedAttribute[] =>
  ids.flatMap((id, place) => (getMagicCfgById(id) ? [nameAndValueOf(id, values[place])] : []));

/** Lists the attributes with both values, by index. An unknown attribute is `undefined`. */
export const getCompareNewMagicAttr2 = (ids: readonly string[], values: AttributeValues, values1?: AttributeValues) =>
  ids.map((id, place) => {
    const row = getMagicCfgById(id);
    // Without a second list value1 is -1.
    return row && { name: row.name, value: values[place], value1: values1 ? values1[place] : -1 };
  });

/**
 * An entry of 4 with factor 2 becomes (4 + 1) * 2 = 10.
 */
export const getCompareNewMagicAttrByStar = (
  entries: readonly { name: string; value: number }[] | undefined,
  factor: number,
) => entries?.map(({ name, value }) => ({ name, value: (value + 1) * factor }));
