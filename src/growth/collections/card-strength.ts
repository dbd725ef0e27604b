import type { AttributeGain } from '../steps';
import type { CardLevelRow, CardRow, CardStarRow } from './card-tables';

/** Attributes and power of collection cards. The server uses the same functions. */

/** Key of the table row for a level or a star of a card. Both numbers are written one after the other. */
export const cardStepKey = (id: string, step: number): string => `${100 * Number(id)}${step}`;

/** Raises a value by a share, without rounding errors: 12 × 1.1 is 13.2. */
const increasedValue = (value = 0, part = 0): number => Number((value * (1 + part)).toPrecision(12));

export const mainAttributesOf = (
  { magicAttrs1 }: Pick<CardRow, 'magicAttrs1'>,
  level?: Pick<CardLevelRow, 'mainMagicVal'>,
  star?: Pick<CardStarRow, 'mainMagicVal'>,
): AttributeGain[] => magicAttrs1.map((id, i) => [id, increasedValue(level?.mainMagicVal[i], star?.mainMagicVal)]);

export const advancedAttributesOf = (
  { seniorAttr_0, seniorAttr_0Pars }: Pick<CardRow, 'seniorAttr_0' | 'seniorAttr_0Pars'>,
  star?: Pick<CardStarRow, 'seniorMagicVal'>,
): AttributeGain[] => seniorAttr_0.map((id, i) => [id, increasedValue(seniorAttr_0Pars[i], star?.seniorMagicVal)]);

/** Power that a card adds. */
export const cardPower = ({ quality }: Pick<CardRow, 'quality'>, lv: number, star: number): number =>
  (quality + 1) * (8 + 2 * lv + 6 * star);
