import { type AttributeGain, sumByAttribute } from '../steps';
import type { TrainingRow } from './training-tables';

type AttributeColumns = Pick<TrainingRow, 'magicAttrs1' | 'magicAttrsPars1'>;

export const attributesOfStep = ({ magicAttrs1, magicAttrsPars1 }: AttributeColumns): AttributeGain[] =>
  magicAttrs1.map((id, i) => [id, magicAttrsPars1[i] ?? 0]);

/** Sum of the attributes that training steps give. Client and server both use this. */
export const sumOfSteps = (steps: readonly AttributeColumns[]): Map<string, number> =>
  sumByAttribute(steps.flatMap(attributesOfStep));
