/**
 * A cupboard with seven shelves, on each of which up to four items stand one behind the other. A shelf is written as
 * the kinds of its items, with the front item last: "0012". A shelf with four items of a kind is finished, and can't be
 * changed any more.
 */
export type Shelves = readonly string[];
/** Moves the front item from one shelf to another. */
export type Move = readonly [from: number, to: number];

export const ITEM_KIND_COUNT = 5;
export const SHELF_COUNT = 7;
export const SHELF_CAPACITY = 4;

export const isShelfFinished = (shelf: string): boolean => shelf === shelf[0]?.repeat(SHELF_CAPACITY);
export const isTidy = (shelves: Shelves): boolean => shelves.every((shelf) => !shelf || isShelfFinished(shelf));

export const frontItem = (shelf: string): string => shelf.slice(-1);

/** Whether the front item can be moved: the other shelf has to be empty, or to have the same kind in front. */
export function canMove(shelves: Shelves, [from, to]: Move): boolean {
  const [here, there] = [shelves[from], shelves[to]];
  if (!here || there === undefined || from === to || isShelfFinished(here) || there.length >= SHELF_CAPACITY)
    return false;
  return !there || frontItem(there) === frontItem(here);
}

export const applyMove = (shelves: Shelves, [from, to]: Move): Shelves =>
  shelves.map((shelf, i) => {
    if (i === from) return shelf.slice(0, -1);
    return i === to ? shelf + frontItem(shelves[from]!) : shelf;
  });

/** Returns how many items of the same kind stand in front. */
export function countAlikeInFront(shelf: string): number {
  const front = frontItem(shelf);
  let count = 0;
  while (count < shelf.length && shelf.at(-1 - count) === front) count++;
  return count;
}

/** Returns how many items can be moved together. */
export const countMovableTogether = (shelves: Shelves, move: Move): number =>
  canMove(shelves, move)
    ? Math.min(countAlikeInFront(shelves[move[0]]!), SHELF_CAPACITY - shelves[move[1]]!.length)
    : 0;

export const writeShelves = (shelves: Shelves): string => shelves.join('|');
export const readShelves = (text: string): Shelves => (text ? text.split('|') : []);
export const writeMoves = (moves: readonly Move[]): string => moves.map((move) => move.join('')).join(',');
export const readMoves = (text: string): Move[] =>
  text ? text.split(',').map((move): Move => [Number(move[0]), Number(move[1])]) : [];
