import type { ItemInfo } from '../model/piece';
import type { GearRow } from '../model/rows';
import type { RankRow, TemperRow } from './tables';

/**
 * What is different about a piece after a step at the smith's. The server reckons with the same functions, so that what
 * the player sees before is what he gets. The piece itself is never touched.
 */
export type Forged = Partial<ItemInfo>;

type Values = ItemInfo['mainAttr'];

const add = (values: Values, gains: readonly number[]): Values =>
  values.map((one, i) => ({ ...one, strValue2: `${Number(one.strValue2) + (gains[i] ?? 0)}` }));

const sum = (values: Values): number => values.reduce((all, { strValue2 }) => all + Number(strValue2), 0);

/** What the additional attributes of a piece add to its score. */
export const scoreOfRatings = (appAttr: Values): number => sum(appAttr) / 2;

/** With the score that goes with it: the rest of it grows as the main attributes do. */
export function scored(item: ItemInfo, change: Forged): Forged {
  const { mainAttr, appAttr } = { ...item, ...change };
  const growth = (sum(mainAttr) || 1) / (sum(item.mainAttr) || 1);
  const rest = item.zhanli - scoreOfRatings(item.appAttr);
  return { ...change, zhanli: Math.round(rest * growth + scoreOfRatings(appAttr)) };
}

export function rankedUp(
  item: ItemInfo,
  { equipMainType }: Pick<GearRow, 'equipMainType'>,
  step: Readonly<RankRow>,
): Forged {
  const { mainAttr, specificAttr, upgradeJieji } = item;
  const gains = step[`upgradeAttr_type${equipMainType}`] ?? [];
  return scored(item, {
    upgradeJieji: upgradeJieji + 1,
    mainAttr: add(mainAttr, gains),
    specificAttr: add(specificAttr, gains.slice(mainAttr.length)),
  });
}

export const tempered = (item: ItemInfo, step: Readonly<TemperRow>): Forged =>
  scored(item, { refineJieji: item.refineJieji + 1, appAttr: add(item.appAttr, step.refineAddattr) });

/** Gear of a level is worth as much as this, times what its kind and quality make of it. */
export const worthAt = (lv: number): number => lv + 5;

/** By so many levels in all. */
export const MOST_BREAKTHROUGHS = 5;

/** One level more, with all that gear of that level has more. `lv`: the level that it has now. */
export function brokenThrough(item: ItemInfo, lv: number): Forged {
  const more = worthAt(lv + 1) / worthAt(lv);
  const grow = (values: Values): Values =>
    values.map((one) => ({ ...one, strValue2: `${Math.ceil(Number(one.strValue2) * more)}` }));
  return scored(item, {
    leapEquipLv: item.leapEquipLv + 1,
    mainAttr: grow(item.mainAttr),
    specificAttr: grow(item.specificAttr),
    appAttr: grow(item.appAttr),
  });
}
