/*
 * Checks the season calendar on both sides of each change, and the GM command that switches
 * seasons.
 */
import { expect, test } from 'vitest';
import { DAY } from '../../../../src/core/time/time-display.ts';
import type { Role } from '../../characters/role.ts';
import { endOfWeek, startOfDate } from '../../server/days.ts';
import { runGmCommand } from '../../server/gm-commands.ts';
import { endOfSeason, seasonNumber } from './season.ts';

const MONTH = 28 * DAY;

test('seasons last four weeks, end with a week, and take turns', () => {
  // The end of one season is also the first moment of the next, so `start - 1` still belongs to
  // the season before.
  const start = endOfSeason(startOfDate(2026, 12, 24));
  expect(endOfWeek(start - 1)).toBe(start);
  // With two seasons, `3 - first` is the other one: 2 for 1, and 1 for 2.
  const first = seasonNumber(start);
  for (const [ms, number, end] of [
    [start - 1, 3 - first, start],
    [start + MONTH - 1, first, start + MONTH],
    [start + MONTH, 3 - first, start + 2 * MONTH],
    [start + 2 * MONTH, first, start + 3 * MONTH],
  ] as const) {
    expect([seasonNumber(ms), endOfSeason(ms)]).toEqual([number, end]);
  }
});

// The repeated 1 checks that choosing the current season changes nothing.
test.each(['2', '1', '1', '2', '9'])('a GM command switches to season %s, if it exists', (wanted) => {
  const before = seasonNumber();
  runGmCommand(`season,${wanted}`, {} as Role);
  expect(seasonNumber()).toBe(wanted === '9' ? before : Number(wanted));
});
