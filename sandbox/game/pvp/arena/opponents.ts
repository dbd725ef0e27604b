import { shuffled } from '../../items/luck.ts';
import type { Arena } from './arena.ts';
import { type Contestant, powerOf } from './contestant.ts';
import { Entry } from './entry.ts';

const SHOWN = 5;
/** So many of them stand higher. */
const BETTER = 2;
/** One of so many near him comes: so there are others when he asks again. */
const CHOICE = 3;
/** A level makes as much of a difference as so many points. */
const LEVEL = 12;

/** Who is most like him comes first. */
export const nearest = (self: Contestant, others: readonly Contestant[]): Contestant[] => {
  const distance = ({ points, lv }: Contestant) => Math.abs(points - self.points) + LEVEL * Math.abs(lv - self.lv);
  return others.toSorted((a, b) => distance(a) - distance(b));
};

/**
 * Whom somebody can challenge, the best first: among them one whom somebody plays and one who is weaker, if there are any.
 */
export function opponentsFor(arena: Arena, self: Entry): readonly Contestant[] {
  const ranking = arena.ranking();
  const isBetter = (one: Contestant) => ranking.indexOf(one) < ranking.indexOf(self);
  const others = nearest(
    self,
    ranking.filter((one) => one !== self),
  );
  const chosen: Contestant[] = [];
  const add = (count: number, fits: (one: Contestant) => boolean) => {
    const free = others.filter((one) => !chosen.includes(one) && fits(one));
    chosen.push(...shuffled(free.slice(0, count * CHOICE)).slice(0, count));
  };
  add(1, (one) => one instanceof Entry);
  add(1, (one) => powerOf(one) < powerOf(self));
  add(BETTER - chosen.filter(isBetter).length, isBetter);
  add(SHOWN - chosen.length, (one) => !isBetter(one));
  // At the very end there is nobody below.
  add(SHOWN - chosen.length, () => true);
  return chosen.sort((a, b) => ranking.indexOf(a) - ranking.indexOf(b));
}
