import { type Gain, sumUp } from '../steps';
import type { TrainingRow } from './training-tables';

type Gaining = Pick<TrainingRow, 'magicAttrs1' | 'magicAttrsPars1'>;

export const gainsOf = ({ magicAttrs1, magicAttrsPars1 }: Gaining): Gain[] =>
  magicAttrs1.map((id, i) => [id, magicAttrsPars1[i] ?? 0]);

/** What steps add together, by attribute. Server and client reckon alike. */
export const sumOf = (steps: readonly Gaining[]): Map<string, number> => sumUp(steps.flatMap(gainsOf));
