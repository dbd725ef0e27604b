import { MyUtils } from '../../core/my-utils';
import { getMagicCfgById, getMagicNameById } from '../../core/tables/queries/attributes';
import { inPercent, isShowMagicId } from '../../items/model/attribute-texts';
import type { Growth } from '../../ui/kit/growth-table';
import { type Gain, sumUp } from '../steps';

/** Some attributes are a part of a whole, such as 0.015 of the health. */
export const isShare = (id: string): boolean => getMagicCfgById(id)?.isPercent === 1;

/** As its attribute is written: "12" or "1.5%". */
export const writeAmount = (id: string, amount: number): string =>
  isShare(id) ? inPercent(amount) : `${MyUtils.GetPreciseDecimal(amount, 2)}`;

interface Style {
  /** Stands before each value. */
  sign?: '+';
  kind?: Growth['kind'];
}

/** Attributes as they are, and where the next step changes them. Of some a class sees only its own. */
export function growthsBetween(now: readonly Gain[], next = now, { sign, kind }: Style = {}): Growth[] {
  const [before, after] = [sumUp(now), sumUp(next)];
  const ids = new Set([...before.keys(), ...after.keys()]);
  return [...ids]
    .filter((id) => isShowMagicId(id))
    .map((id) => {
      const [value, later] = [before.get(id) ?? 0, after.get(id) ?? 0];
      const write = (amount: number) => `${sign ?? ''}${writeAmount(id, amount)}`;
      return {
        name: getMagicNameById(id) ?? id,
        now: write(value),
        kind,
        ...(later !== value && { next: write(later) }),
        ...(later > value && { gain: writeAmount(id, later - value) }),
      };
    });
}
