import {
  alikeIn,
  isTidy,
  KINDS,
  type Move,
  moved,
  PLACES,
  type Shelves,
  togetherIn,
} from '../../../../../src/commerce/events/cupboard/rules.ts';

interface Step {
  shelves: Shelves;
  /** What has led there. Like things go together: theirs are one and the same. */
  moves: readonly Move[];
}

/** How many groups of like things stand apart. */
const groupsOn = (shelves: Shelves): number =>
  shelves.reduce((sum, shelf) => sum + [...shelf].filter((kind, i) => kind !== shelf[i - 1]).length, 0);

/** Where a shelf stands makes no difference. */
const keyOf = (shelves: Shelves): string => [...shelves].sort().join('|');

function stepsFrom({ shelves, moves }: Step): Step[] {
  const steps: Step[] = [];
  for (const [from, shelf] of shelves.entries()) {
    const isOneKind = alikeIn(shelf) === shelf.length;
    const empty = shelves.indexOf('');
    for (const [to, there] of shelves.entries()) {
      // One empty shelf is as good as another, and nothing is won by carrying a whole shelf there.
      if (!there && (isOneKind || to !== empty)) continue;
      const move: Move = [from, to];
      const together = Array.from({ length: togetherIn(shelves, move) }, () => move);
      if (together.length) steps.push({ shelves: together.reduce(moved, shelves), moves: [...moves, ...together] });
    }
  }
  return steps;
}

/** The moves of a good player, if there are any: he always goes on where least lies about. */
export function solve(shelves: Shelves): readonly Move[] | undefined {
  const seen = new Set<string>();
  const waiting = Array.from({ length: KINDS * PLACES + 1 }, (): Step[] => []);
  const add = (step: Step) => {
    const key = keyOf(step.shelves);
    if (!seen.has(key)) waiting[groupsOn(step.shelves)]!.push(step);
    seen.add(key);
  };
  add({ shelves, moves: [] });
  for (;;) {
    const step = waiting.find((steps) => steps.length)?.pop();
    if (!step || isTidy(step.shelves)) return step?.moves;
    for (const next of stepsFrom(step)) add(next);
  }
}
