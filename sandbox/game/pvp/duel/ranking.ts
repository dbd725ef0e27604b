import type { Entrant } from './band.ts';
import { entrants } from './bands.ts';

/** Members of all guilds by what they have contributed, the best first. */
export const ranking = (): Entrant[] =>
  entrants()
    .filter(({ score }) => score > 0)
    .toSorted((a, b) => b.score - a.score);

/** A place in percent of all: it is never 0, which would be nobody's, nor 100. */
export const shareOf = (place: number, count: number): number =>
  place > 0 ? Math.round((10_000 * (place - 0.5)) / count) / 100 : 0;
