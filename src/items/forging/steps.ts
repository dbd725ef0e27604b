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

export function rankedUp(
  { mainAttr, specificAttr, upgradeJieji }: ItemInfo,
  { equipMainType }: Pick<GearRow, 'equipMainType'>,
  step: Readonly<RankRow>,
): Forged {
  const gains = step[`upgradeAttr_type${equipMainType}`] ?? [];
  return {
    upgradeJieji: upgradeJieji + 1,
    mainAttr: add(mainAttr, gains),
    specificAttr: add(specificAttr, gains.slice(mainAttr.length)),
  };
}

export const tempered = ({ appAttr, refineJieji }: ItemInfo, step: Readonly<TemperRow>): Forged => ({
  refineJieji: refineJieji + 1,
  appAttr: add(appAttr, step.refineAddattr),
});

/** Gear of a level is worth as much as this, times what its kind and quality make of it. */
export const worthAt = (lv: number): number => lv + 5;

/** By so many levels in all. */
export const MOST_BREAKTHROUGHS = 5;

/** One level more, with all that gear of that level has more. `lv`: the level that it has now. */
export function brokenThrough(item: ItemInfo, lv: number): Forged {
  const more = worthAt(lv + 1) / worthAt(lv);
  const grow = (values: Values): Values =>
    values.map((one) => ({ ...one, strValue2: `${Math.ceil(Number(one.strValue2) * more)}` }));
  return {
    leapEquipLv: item.leapEquipLv + 1,
    mainAttr: grow(item.mainAttr),
    specificAttr: grow(item.specificAttr),
    appAttr: grow(item.appAttr),
  };
}
