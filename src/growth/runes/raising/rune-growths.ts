import { getMagicNameById } from '../../../core/tables/queries/attributes';
import type { Growth } from '../../../ui/kit/growth-table';
import { gainsOf, percent, shareOf } from '../rune-strength';
import { type RuneRow, runeRankTable } from '../rune-table';
import { skillNameOf } from '../runes';

export interface Stage {
  lv: number;
  /** The rank. */
  jie: number;
}

interface Line {
  name: string;
  amount: number;
  write: (amount: number) => string;
}

function linesAt(row: Readonly<RuneRow>, { lv, jie }: Stage): Line[] {
  const { rate = 1, upper = 0 } = runeRankTable.get(`${row.quality}_${jie}`) ?? {};
  return [
    { name: skillNameOf(row), amount: shareOf(row, rate), write: percent },
    ...gainsOf(row, lv, rate).map(([id, amount]) => ({ name: getMagicNameById(id) ?? id, amount, write: String })),
    { name: 'Lv Cap', amount: upper, write: String },
  ];
}

/** What a rune does now, and where the next stage changes that. */
export function growthsOf(row: Readonly<RuneRow>, now: Stage, next = now): Growth[] {
  const after = linesAt(row, next);
  return linesAt(row, now).map(({ name, amount, write }, i) => {
    const gain = after[i]!.amount - amount;
    return { name, now: write(amount), ...(gain > 0 && { next: write(amount + gain), gain: write(gain) }) };
  });
}
