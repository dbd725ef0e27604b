import type { Entrant } from './band.ts';
import { allEntrants } from './bands.ts';

/** Members of all guilds by their contribution, the best first. */
export const contributionRanking = (): Entrant[] =>
  allEntrants()
    .filter(({ score }) => score > 0)
    .toSorted((a, b) => b.score - a.score);

/** A rank as a percentage of all. It is never 0, which means no rank, and never 100. */
export const rankPercentage = (place: number, count: number): number =>
  place > 0 ? Math.round((10_000 * (place - 0.5)) / count) / 100 : 0;
