/*
 * Checks the tidying game's rules for touches and for restoring stored moves, without any display.
 */
import { expect, test } from 'vitest';
import { Attempt } from './attempt';

/**
 * Seven shelves, each with its front item last. Shelf 0 has three items of kind 1 in front, shelf
 * 4 is finished and shelf 5 is empty.
 */
const BOARD = '0111|22|1|0|3333||2';

test('a tap takes an item up, puts it on a matching shelf, or puts it back', () => {
  const cases: [touches: (number | undefined)[], takesAll: boolean, moves: string, held?: number][] = [
    [[0], false, '', 0],
    [[0, 0], false, ''],
    [[0, undefined], false, ''],
    // A tap on another shelf takes up its item at once.
    [[0, 1], false, '', 1],
    [[0, 2], false, '02'],
    [[0, 2], true, '02,02,02'],
    [[3, 0], true, '', 0],
    // Nothing can be taken from empty or finished shelves.
    [[5], false, ''],
    [[0, 4], false, ''],
    [[0, 5, 0, 5, 1, 6], false, '05,05,16'],
  ];
  for (const [touches, takesAll, moves, held] of cases) {
    const attempt = new Attempt(BOARD);
    for (const shelf of touches) attempt.handleTouch(shelf, takesAll);
    expect([attempt.moves, attempt.held], `${touches}`).toEqual([moves, held]);
  }
});

test('stored moves are restored, except for impossible ones', () => {
  // Shelf 99 doesn't exist and shelf 4 is finished, so `99` and `41` are skipped, while the moves
  // after them still count.
  const attempt = new Attempt(BOARD, '02,02,99,02,41,16,16');
  expect(attempt.shelves).toEqual(['0', '', '1111', '0', '3333', '', '222']);
  expect(attempt.moves).toBe('02,02,02,16,16');
});
