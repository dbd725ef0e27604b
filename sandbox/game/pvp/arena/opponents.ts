import { shuffled } from '../../items/random.ts';
import type { Arena } from './arena.ts';
import { type Contestant, powerOf } from './contestant.ts';
import { ArenaEntry } from './entry.ts';

const OPPONENT_COUNT = 5;
/** Number of opponents in the list who rank higher than the player. */
const HIGHER_RANKED_COUNT = 2;
/**
 * Number of similar contestants for each place in the list of opponents. Opponents are picked among these at random, so
 * that each list differs.
 */
const CANDIDATES_PER_PLACE = 3;
/** Difference in points that counts as much as one level, when similar opponents are searched. */
const POINTS_PER_LEVEL = 12;

/** Sorts contestants by how similar they are to `self` in points and level. */
export const sortBySimilarity = (self: Contestant, others: readonly Contestant[]): Contestant[] => {
  const distance = ({ points, lv }: Contestant) =>
    Math.abs(points - self.points) + POINTS_PER_LEVEL * Math.abs(lv - self.lv);
  return others.toSorted((a, b) => distance(a) - distance(b));
};

/**
 * Returns the opponents whom a player can challenge, the best first. If possible, one of them is a real player and one
 * is weaker.
 */
export function opponentsFor(arena: Arena, self: ArenaEntry): readonly Contestant[] {
  const ranking = arena.ranking();
  const isBetter = (one: Contestant) => ranking.indexOf(one) < ranking.indexOf(self);
  const others = sortBySimilarity(
    self,
    ranking.filter((one) => one !== self),
  );
  const chosen: Contestant[] = [];
  const add = (count: number, fits: (one: Contestant) => boolean) => {
    const free = others.filter((one) => !chosen.includes(one) && fits(one));
    chosen.push(...shuffled(free.slice(0, count * CANDIDATES_PER_PLACE)).slice(0, count));
  };
  add(1, (one) => one instanceof ArenaEntry);
  add(1, (one) => powerOf(one) < powerOf(self));
  add(HIGHER_RANKED_COUNT - chosen.filter(isBetter).length, isBetter);
  add(OPPONENT_COUNT - chosen.length, (one) => !isBetter(one));
  // Contestants at the end of the ranking have nobody below them.
  add(OPPONENT_COUNT - chosen.length, () => true);
  return chosen.sort((a, b) => ranking.indexOf(a) - ranking.indexOf(b));
}
