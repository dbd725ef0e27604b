import { growthsBetween } from '../widgets/growths';
import { advancedGainsOf, mainGainsOf } from './card-strength';
import type { CardRow } from './card-tables';
import { levelRow, starRow } from './cards';

interface CardProgress {
  lv: number;
  star: number;
}

/** Attributes of a card now, and after the next step. */
export function cardGrowths(card: Readonly<CardRow>, now: CardProgress, next = now) {
  const main = ({ lv, star }: CardProgress) => mainGainsOf(card, levelRow(card.id, lv), starRow(card.id, star));
  const advanced = ({ star }: CardProgress) => advancedGainsOf(card, starRow(card.id, star));
  return {
    main: growthsBetween(main(now), main(next), { sign: '+' }),
    advanced: growthsBetween(advanced(now), advanced(next), { sign: '+', kind: 'affix' }),
  };
}
