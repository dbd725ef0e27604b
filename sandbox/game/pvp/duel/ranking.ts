import type { Entrant } from './duel-guild.ts';
import { allEntrants } from './duel-guilds.ts';

/** Returns the members of all guilds by contribution, the best first. */
export const contributionRanking = (): Entrant[] =>
  allEntrants()
    .filter(({ score }) => score > 0)
    .toSorted((a, b) => b.score - a.score);

/** Converts a rank to a percentage of all ranks. The result is never 0, which means no rank, and never 100. */
export const rankPercentage = (place: number, count: number): number =>
  place > 0 ? Math.round((10_000 * (place - 0.5)) / count) / 100 : 0;
