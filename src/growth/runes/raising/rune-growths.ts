import type { Growth } from '../../../ui/kit/growth-table';
import { growthsBetween } from '../../widgets/growths';
import { attributesOfRune, formatPercent, skillChangeShare } from '../rune-strength';
import { type RuneRow, runeRankTable } from '../rune-table';

export interface RuneProgress {
  lv: number;
  /** Rank of the rune. */
  jie: number;
}

/** Effects of a rune now, and after the next step. */
export function runeGrowths(row: Readonly<RuneRow>, now: RuneProgress, next = now): Growth[] {
  const rankOf = ({ jie }: RuneProgress) => runeRankTable.get(`${row.quality}_${jie}`);
  const compare = (
    name: string,
    write: (amount: number) => string,
    amountAt: (stage: RuneProgress) => number,
  ): Growth => {
    const [amount, later] = [amountAt(now), amountAt(next)];
    return { name, now: write(amount), ...(later > amount && { next: write(later), gain: write(later - amount) }) };
  };
  const gainsAt = (stage: RuneProgress) => attributesOfRune(row, stage.lv, rankOf(stage)?.rate ?? 1);
  return [
    compare('Skill effect', formatPercent, (stage) => skillChangeShare(row, rankOf(stage)?.rate)),
    ...growthsBetween(gainsAt(now), gainsAt(next)),
    compare('Lv Cap', String, (stage) => rankOf(stage)?.upper ?? 0),
  ];
}
