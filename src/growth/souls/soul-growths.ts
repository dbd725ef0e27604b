/*
 * Compares two steps and returns a line for each attribute, with its amount now and, if the next
 * step gives more, the new amount and the gain.
 */
import { getMagicNameById } from '../../core/tables/queries/attributes';
import { getMagicAttrTxt } from '../../items/model/attribute-texts';
import type { Growth } from '../../ui/kit/growth-table';
import type { StepRow } from '../steps';

type Step = Pick<StepRow, 'magics' | 'magicsPars'>;

const write = (id: string, value: number): string =>
  `+${getMagicAttrTxt(id, value, undefined, true, { onlyvalue: true })}`;

/** What two steps give: the attributes of the next one, with what there is of them now. */
export function growthsOf(now: Step | undefined, next: Step | undefined, kind?: Growth['kind']): Growth[] {
  // The two lists run parallel. For an attribute that the step lacks, indexOf gives -1, and the
  // amount becomes 0.
  const amountOf = (step: Step | undefined, id: string) => step?.magicsPars[step.magics.indexOf(id)] ?? 0;
  return ((next ?? now)?.magics ?? []).map((id) => {
    const [before, after] = [amountOf(now, id), amountOf(next, id)];
    // From 30 to 45 the gain is written for 15, and slice(1) takes off the plus sign. Without an
    // increase this is false, and spreading it adds nothing.
    const gain = after > before && { next: write(id, after), gain: write(id, after - before).slice(1) };
    return { name: getMagicNameById(id) ?? id, now: write(id, before), kind, ...gain };
  });
}
