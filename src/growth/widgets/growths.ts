import { MyUtils } from '../../core/my-utils';
import { getMagicCfgById, getMagicNameById } from '../../core/tables/queries/attributes';
import { isShowMagicId, percentageText } from '../../items/model/attribute-texts';
import type { Growth } from '../../ui/kit/growth-table';
import { type AttributeGain, sumByAttribute } from '../steps';

/** Whether the values of an attribute are shares, such as 0.015 of the health. */
export const isPercentage = (id: string): boolean => getMagicCfgById(id)?.isPercent === 1;

/** Formats the value of an attribute: "12" or "1.5%". */
export const formatAttributeValue = (id: string, amount: number): string =>
  isPercentage(id) ? percentageText(amount) : `${MyUtils.GetPreciseDecimal(amount, 2)}`;

interface GrowthStyle {
  /** Sign before each value. */
  sign?: '+';
  kind?: Growth['kind'];
}

/** Attributes now and after the next step. Those that the player's class doesn't see are left out. */
export function growthsBetween(now: readonly AttributeGain[], next = now, { sign, kind }: GrowthStyle = {}): Growth[] {
  const [before, after] = [sumByAttribute(now), sumByAttribute(next)];
  const ids = new Set([...before.keys(), ...after.keys()]);
  return [...ids]
    .filter((id) => isShowMagicId(id))
    .map((id) => {
      const [value, later] = [before.get(id) ?? 0, after.get(id) ?? 0];
      const write = (amount: number) => `${sign ?? ''}${formatAttributeValue(id, amount)}`;
      return {
        name: getMagicNameById(id) ?? id,
        now: write(value),
        kind,
        ...(later !== value && { next: write(later) }),
        ...(later > value && { gain: formatAttributeValue(id, later - value) }),
      };
    });
}
