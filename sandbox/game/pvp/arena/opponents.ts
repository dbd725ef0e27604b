import { shuffled } from '../../items/luck.ts';
import type { Arena } from './arena.ts';
import type { Contestant } from './contestant.ts';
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

/** Whom somebody can challenge, the best first: among them always one whom somebody plays, if there is one. */
export function opponentsFor(arena: Arena, self: Entry): readonly Contestant[] {
  const ranking = arena.ranking();
  const place = ranking.indexOf(self);
  const some = (others: readonly Contestant[], count: number) =>
    shuffled(nearest(self, others).slice(0, count * CHOICE)).slice(0, count);
  const better = some(ranking.slice(0, place), BETTER);
  const worse = some(ranking.slice(place + 1), SHOWN - better.length);
  // At the very end there is nobody below.
  const more = some(
    ranking.slice(0, place).filter((one) => !better.includes(one)),
    SHOWN - better.length - worse.length,
  );
  const chosen = [...better, ...worse, ...more];
  const played = ranking.filter((one) => one instanceof Entry && one !== self);
  if (played.length && !chosen.some((one) => played.includes(one))) {
    const [player] = some(played, 1);
    const isAbove = ranking.indexOf(player!) < place;
    chosen.splice(isAbove && better.length ? 0 : chosen.length - 1, 1, player!);
  }
  return chosen.sort((a, b) => ranking.indexOf(a) - ranking.indexOf(b));
}
