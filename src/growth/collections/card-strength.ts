import type { Gain } from '../steps';
import type { CardLevelRow, CardRow, CardStarRow } from './card-tables';

/** What cards do. The server reckons with the same functions. */

/** The key of the row of a level, or of a star. Both parts are written one after the other. */
export const stepKey = (id: string, step: number): string => `${100 * Number(id)}${step}`;

/** 12 × 1.1 is 13.2, without the dust of binary fractions. */
const raised = (value = 0, part = 0): number => Number((value * (1 + part)).toPrecision(12));

export const mainGainsOf = (
  { magicAttrs1 }: Pick<CardRow, 'magicAttrs1'>,
  level?: Pick<CardLevelRow, 'mainMagicVal'>,
  star?: Pick<CardStarRow, 'mainMagicVal'>,
): Gain[] => magicAttrs1.map((id, i) => [id, raised(level?.mainMagicVal[i], star?.mainMagicVal)]);

export const advancedGainsOf = (
  { seniorAttr_0, seniorAttr_0Pars }: Pick<CardRow, 'seniorAttr_0' | 'seniorAttr_0Pars'>,
  star?: Pick<CardStarRow, 'seniorMagicVal'>,
): Gain[] => seniorAttr_0.map((id, i) => [id, raised(seniorAttr_0Pars[i], star?.seniorMagicVal)]);

/** What it adds to the power of its owner. */
export const powerOf = ({ quality }: Pick<CardRow, 'quality'>, lv: number, star: number): number =>
  (quality + 1) * (8 + 2 * lv + 6 * star);
