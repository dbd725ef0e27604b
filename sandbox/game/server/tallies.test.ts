/*
 * Checks that the server's days and weeks agree with the client's countdowns, and that counters
 * begin at 0 when their period is over. The first test compares both calculations at many times;
 * the second moves the server's clock to the exact ends of a day and a week.
 */
import { afterEach, expect, test } from 'vitest';
import { DateUtils } from '../../../src/core/time/date-utils.ts';
import { SvrTimeUtils } from '../../../src/core/time/svr-time-utils.ts';
import { setSvrTime } from './clock.ts';
import { dayOf, endOfDay, endOfWeek, weekOf } from './days.ts';
import { tallyOf } from './tallies.ts';

afterEach(() => setSvrTime(Date.now()));

test('days and weeks end when the countdowns of the client do', () => {
  // Every five hours of eight days, from a Sunday on, to meet hours before and after midnight.
  for (let hour = 0; hour < 8 * 24; hour += 5) {
    const now = Date.UTC(2027, 0, 3, hour, 7);
    // Must come before the comparison, as `getTimeToThisSunday24` takes no time and can only
    // follow the client's own clock.
    SvrTimeUtils.setServerTime(now);
    const [day, week] = [endOfDay(now), endOfWeek(now)];
    expect([day - now, week - now]).toEqual([
      DateUtils.getZeroDownTime(now / 1000) * 1000,
      DateUtils.getTimeToThisSunday24(),
    ]);
    // An end belongs to the next period: one millisecond earlier still has the old number.
    expect([dayOf(day - 1), dayOf(day), weekOf(week - 1), weekOf(week)]).toEqual([
      dayOf(now),
      dayOf(now) + 1,
      weekOf(now),
      weekOf(now) + 1,
    ]);
  }
});

test('limits are counted for each owner separately, and begin anew with the day or week', () => {
  const [ava, bram] = [{}, {}];
  // Begins on a Thursday, so that the week ends on the third midnight.
  setSvrTime(Date.UTC(2027, 0, 7, 12));
  tallyOf('ticket', ava, 'day').count++;
  tallyOf('ticket', ava, 'week').count += 2;
  // Fetches the counters anew, so it also shows that `tallyOf` returns the stored ones.
  const left = () => (['day', 'week'] as const).map((each) => tallyOf('ticket', ava, each).count);
  expect([left(), tallyOf('ticket', bram, 'day').count, tallyOf('potion', ava, 'day').count]).toEqual([[1, 2], 0, 0]);
  setSvrTime(endOfDay());
  expect(left()).toEqual([0, 2]);
  setSvrTime(endOfWeek());
  expect(left()).toEqual([0, 0]);
});
