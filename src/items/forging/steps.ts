import type { ItemInfo } from '../model/piece';
import type { GearRow } from '../model/rows';
import type { RankRow, TemperRow } from './tables';

/**
 * Fields of a piece that a step at the forge changes. The server uses the same functions, so that the preview shows
 * exactly what the player gets. They never modify the piece itself.
 */
export type ForgeChange = Partial<ItemInfo>;

type AttributeValues = ItemInfo['mainAttr'];

const addAttributeGains = (values: AttributeValues, gains: readonly number[]): AttributeValues =>
  values.map((one, i) => ({ ...one, strValue2: `${Number(one.strValue2) + (gains[i] ?? 0)}` }));

const sumValues = (values: AttributeValues): number =>
  values.reduce((all, { strValue2 }) => all + Number(strValue2), 0);

/** Score that the additional attributes add to a piece. */
export const scoreOfRatings = (appAttr: AttributeValues): number => sumValues(appAttr) / 2;

/** Adds the new score to a change. The rest of the score grows in proportion to the main attributes. */
export function withNewScore(item: ItemInfo, change: ForgeChange): ForgeChange {
  const { mainAttr, appAttr } = { ...item, ...change };
  const growth = (sumValues(mainAttr) || 1) / (sumValues(item.mainAttr) || 1);
  const rest = item.zhanli - scoreOfRatings(item.appAttr);
  return { ...change, zhanli: Math.round(rest * growth + scoreOfRatings(appAttr)) };
}

export function changeByRankUp(
  item: ItemInfo,
  { equipMainType }: Pick<GearRow, 'equipMainType'>,
  step: Readonly<RankRow>,
): ForgeChange {
  const { mainAttr, specificAttr, upgradeJieji } = item;
  const gains = step[`upgradeAttr_type${equipMainType}`] ?? [];
  return withNewScore(item, {
    upgradeJieji: upgradeJieji + 1,
    mainAttr: addAttributeGains(mainAttr, gains),
    specificAttr: addAttributeGains(specificAttr, gains.slice(mainAttr.length)),
  });
}

export const changeByTempering = (item: ItemInfo, step: Readonly<TemperRow>): ForgeChange =>
  withNewScore(item, {
    refineJieji: item.refineJieji + 1,
    appAttr: addAttributeGains(item.appAttr, step.refineAddattr),
  });

/** Base strength of gear at a level. Kind and quality multiply it. */
export const baseStrengthAt = (lv: number): number => lv + 5;

/** Maximum number of breakthroughs of a piece, one level each. */
export const MAX_BREAKTHROUGHS = 5;

/** Raises the piece by one level, and its attributes to match. `lv`: the current level. */
export function changeByBreakthrough(item: ItemInfo, lv: number): ForgeChange {
  const more = baseStrengthAt(lv + 1) / baseStrengthAt(lv);
  const grow = (values: AttributeValues): AttributeValues =>
    values.map((one) => ({ ...one, strValue2: `${Math.ceil(Number(one.strValue2) * more)}` }));
  return withNewScore(item, {
    leapEquipLv: item.leapEquipLv + 1,
    mainAttr: grow(item.mainAttr),
    specificAttr: grow(item.specificAttr),
    appAttr: grow(item.appAttr),
  });
}
