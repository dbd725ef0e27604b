import { MyUtils } from '../../core/my-utils';
import { getMagicCfgById, getMagicNameById } from '../../core/tables/queries/attributes';
import { inPercent } from '../../items/model/attribute-texts';
import type { Growth } from '../../ui/kit/growth-table';
import { advancedGainsOf, type Gain, mainGainsOf } from './card-strength';
import type { CardRow } from './card-tables';
import { levelRow, starRow } from './cards';

interface Stage {
  lv: number;
  star: number;
}

export const writeValue = (id: string, value: number): string =>
  getMagicCfgById(id)?.isPercent === 1 ? inPercent(value) : `${MyUtils.GetPreciseDecimal(value, 2)}`;

const compare = (now: readonly Gain[], next: readonly Gain[], kind?: Growth['kind']): Growth[] =>
  now.map(([id, value], i) => {
    const after = next[i]![1];
    const gain = after > value && { next: `+${writeValue(id, after)}`, gain: writeValue(id, after - value) };
    return { name: getMagicNameById(id) ?? id, now: `+${writeValue(id, value)}`, kind, ...gain };
  });

/** What a card gives, and where the next stage changes that. */
export function growthsOf(card: Readonly<CardRow>, now: Stage, next = now) {
  const main = ({ lv, star }: Stage) => mainGainsOf(card, levelRow(card.id, lv), starRow(card.id, star));
  const advanced = ({ star }: Stage) => advancedGainsOf(card, starRow(card.id, star));
  return { main: compare(main(now), main(next)), advanced: compare(advanced(now), advanced(next), 'affix') };
}
