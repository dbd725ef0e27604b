import { growthsBetween } from '../widgets/growths';
import { advancedGainsOf, mainGainsOf } from './card-strength';
import type { CardRow } from './card-tables';
import { levelRow, starRow } from './cards';

interface Stage {
  lv: number;
  star: number;
}

/** What a card gives, and where the next stage changes that. */
export function growthsOf(card: Readonly<CardRow>, now: Stage, next = now) {
  const main = ({ lv, star }: Stage) => mainGainsOf(card, levelRow(card.id, lv), starRow(card.id, star));
  const advanced = ({ star }: Stage) => advancedGainsOf(card, starRow(card.id, star));
  return {
    main: growthsBetween(main(now), main(next), { sign: '+' }),
    advanced: growthsBetween(advanced(now), advanced(next), { sign: '+', kind: 'affix' }),
  };
}
