import { sumGains } from '../../items/enhancing/gains';
import type { TrainingRow } from './training-tables';

type Gaining = Pick<TrainingRow, 'magicAttrs1' | 'magicAttrsPars1'>;

export const gainsOf = ({ magicAttrs1, magicAttrsPars1 }: Gaining): (readonly [id: string, value: number])[] =>
  magicAttrs1.map((id, i) => [id, magicAttrsPars1[i] ?? 0]);

/** What steps add together, by attribute. Server and client reckon alike. */
export const sumOf = (steps: readonly Gaining[]): Map<string, number> => sumGains(steps.flatMap(gainsOf), 0);
