/*
 * Works out how a card's main and advanced attributes change between two steps, by computing both
 * states from the table rows and comparing them.
 */
import { growthsBetween } from '../widgets/growths';
import { advancedAttributesOf, mainAttributesOf } from './card-strength';
import type { CardRow } from './card-tables';
import { cardLevelRow, cardStarRow } from './cards';

interface CardProgress {
  lv: number;
  star: number;
}

/** Attributes of a card now, and after the next step. */
export function cardGrowths(card: Readonly<CardRow>, now: CardProgress, next = now) {
  const main = ({ lv, star }: CardProgress) =>
    mainAttributesOf(card, cardLevelRow(card.id, lv), cardStarRow(card.id, star));
  // Advanced attributes depend on the star alone, so a step that only raises `lv` leaves them the
  // same.
  const advanced = ({ star }: CardProgress) => advancedAttributesOf(card, cardStarRow(card.id, star));
  return {
    main: growthsBetween(main(now), main(next), { sign: '+' }),
    advanced: growthsBetween(advanced(now), advanced(next), { sign: '+', kind: 'affix' }),
  };
}
