import type { Growth } from '../../../ui/kit/growth-table';
import { growthsBetween } from '../../widgets/growths';
import { gainsOf, percent, shareOf } from '../rune-strength';
import { type RuneRow, runeRankTable } from '../rune-table';
import { skillNameOf } from '../runes';

export interface Stage {
  lv: number;
  /** The rank. */
  jie: number;
}

/** What a rune does now, and where the next stage changes that. */
export function growthsOf(row: Readonly<RuneRow>, now: Stage, next = now): Growth[] {
  const rankOf = ({ jie }: Stage) => runeRankTable.get(`${row.quality}_${jie}`);
  const compare = (name: string, write: (amount: number) => string, amountAt: (stage: Stage) => number): Growth => {
    const [amount, later] = [amountAt(now), amountAt(next)];
    return { name, now: write(amount), ...(later > amount && { next: write(later), gain: write(later - amount) }) };
  };
  const gainsAt = (stage: Stage) => gainsOf(row, stage.lv, rankOf(stage)?.rate ?? 1);
  return [
    compare(skillNameOf(row), percent, (stage) => shareOf(row, rankOf(stage)?.rate)),
    ...growthsBetween(gainsAt(now), gainsAt(next)),
    compare('Lv Cap', String, (stage) => rankOf(stage)?.upper ?? 0),
  ];
}
