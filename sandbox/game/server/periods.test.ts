/*
 * Checks the settling of periods with a clock that the test moves by hand. Four callbacks are
 * registered at one starting time; then the clock jumps forwards and back, and the list shows what
 * was settled since the jump before. The expected lists build on each other, so the jumps can't be
 * reordered.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { DAY } from '../../../src/core/time/time-display.ts';
import { setSvrTime } from './clock.ts';
import { endOfWeek } from './days.ts';
import { atEndOf, settlePeriods } from './periods.ts';

afterEach(() => setSvrTime(Date.now()));

test('each period is settled once, the oldest first, wherever the clock jumps', () => {
  // Begins on a Wednesday.
  const start = Date.UTC(2027, 0, 6, 12);
  setSvrTime(start);
  const firstWeek = endOfWeek();
  const settled: string[] = [];
  const note = (name: string) => (end: number) => settled.push(`${name} ${(end - firstWeek) / DAY}`);
  // With `+ 1`, a time that is exactly an end belongs to the next period: at `firstWeek` the
  // quotient is just above 0, rounds up to 1, and gives `firstWeek` plus 14 days.
  atEndOf((ms) => firstWeek + Math.ceil((ms + 1 - firstWeek) / (14 * DAY)) * 14 * DAY, 'season', note('season'));
  atEndOf('week', 'fair', () => {
    throw new Error('Nobody came.');
  });
  atEndOf('week', 'ranking', note('week'));
  atEndOf('day', 'prize', note('day'));
  const complaint = vi.spyOn(console, 'error').mockReturnValue();

  const jumpTo = (days: number) => {
    setSvrTime(start + days * DAY);
    settlePeriods();
    // Settling again at the same time must add nothing.
    settlePeriods();
    return settled.splice(0);
  };
  expect(jumpTo(0.4)).toEqual([]);
  expect(jumpTo(1)).toEqual(['day -3']);
  expect(jumpTo(-30)).toEqual([]);
  expect(jumpTo(1)).toEqual([]);
  // An error in one `settle` is logged, and doesn't keep the others from running.
  expect(jumpTo(4)).toEqual(['day -2', 'day -1', 'day 0', 'week 0', 'season 0']);
  expect(complaint).toHaveBeenCalledTimes(1);
  // 364 days are 52 weeks and 26 seasons, so day, week and season end together again.
  const later = jumpTo(4 + 364);
  expect(later.filter((name) => name.startsWith('week'))).toHaveLength(52);
  expect(later.slice(-3)).toEqual(['day 364', 'week 364', 'season 364']);
  expect(jumpTo(6)).toEqual([]);
});
