import {
  applyMove,
  countAlikeInFront,
  countMovableTogether,
  ITEM_KIND_COUNT,
  isTidy,
  type Move,
  SHELF_CAPACITY,
  type Shelves,
} from '../../../../../src/commerce/events/cupboard/rules.ts';

interface Step {
  shelves: Shelves;
  /** Moves that lead to these shelves. Things of the same kind are moved together. */
  moves: readonly Move[];
}

/** Number of groups of equal things that stand apart. */
const groupCount = (shelves: Shelves): number =>
  shelves.reduce((sum, shelf) => sum + [...shelf].filter((kind, i) => kind !== shelf[i - 1]).length, 0);

/** Key for shelves, in which the order of the shelves makes no difference. */
const keyOf = (shelves: Shelves): string => [...shelves].sort().join('|');

function stepsFrom({ shelves, moves }: Step): Step[] {
  const steps: Step[] = [];
  for (const [from, shelf] of shelves.entries()) {
    const isOneKind = countAlikeInFront(shelf) === shelf.length;
    const empty = shelves.indexOf('');
    for (const [to, there] of shelves.entries()) {
      // All empty shelves are equal, and moving a whole shelf to an empty one changes nothing.
      if (!there && (isOneKind || to !== empty)) continue;
      const move: Move = [from, to];
      const together = Array.from({ length: countMovableTogether(shelves, move) }, () => move);
      if (together.length) steps.push({ shelves: together.reduce(applyMove, shelves), moves: [...moves, ...together] });
    }
  }
  return steps;
}

/**
 * Returns the moves of a good player, who always continues with the tidiest shelves; undefined if there is no solution.
 */
export function solve(shelves: Shelves): readonly Move[] | undefined {
  const seen = new Set<string>();
  const waiting = Array.from({ length: ITEM_KIND_COUNT * SHELF_CAPACITY + 1 }, (): Step[] => []);
  const add = (step: Step) => {
    const key = keyOf(step.shelves);
    if (!seen.has(key)) waiting[groupCount(step.shelves)]!.push(step);
    seen.add(key);
  };
  add({ shelves, moves: [] });
  for (;;) {
    const step = waiting.find((steps) => steps.length)?.pop();
    if (!step || isTidy(step.shelves)) return step?.moves;
    for (const next of stepsFrom(step)) add(next);
  }
}
