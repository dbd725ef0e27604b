import { expect, test } from 'vitest';
import { Attempt } from './attempt';

const BOARD = '0111|22|1|0|3333||2';

test('a touch takes a thing up, puts it where it may go, or back', () => {
  const cases: [touches: (number | undefined)[], takesAll: boolean, moves: string, held?: number][] = [
    [[0], false, '', 0],
    [[0, 0], false, ''],
    [[0, undefined], false, ''],
    // Whoever has changed his mind needn't tap twice.
    [[0, 1], false, '', 1],
    [[0, 2], false, '02'],
    [[0, 2], true, '02,02,02'],
    [[3, 0], true, '', 0],
    // Empty, or in order.
    [[5], false, ''],
    [[0, 4], false, ''],
    [[0, 5, 0, 5, 1, 6], false, '05,05,16'],
  ];
  for (const [touches, takesAll, moves, held] of cases) {
    const attempt = new Attempt(BOARD);
    for (const shelf of touches) attempt.touch(shelf, takesAll);
    expect([attempt.moves, attempt.held], `${touches}`).toEqual([moves, held]);
  }
});

test('what was moved is remembered, as far as it can be', () => {
  const attempt = new Attempt(BOARD, '02,02,99,02,41,16,16');
  expect(attempt.shelves).toEqual(['0', '', '1111', '0', '3333', '', '222']);
  expect(attempt.moves).toBe('02,02,02,16,16');
});
