/*
 * Checks that the seasonal events leave no gap and go on for years. The first test asks the plans
 * directly, day by day; the second moves the clock on and compares the sandbox's tables with the
 * plans. Plans without a begins value are left out of both.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { DAY } from '../../src/core/time/time-display.ts';
import { findConfiguration } from '../content/configuration.ts';
import { beginOf, closingOf, endOf } from './feasts/plan.ts';
import { eventPlans } from './feasts/plans.ts';
import { tables } from './tables.ts';
import './unlocking.ts';

const large = ['spring', 'april', 'labour', 'halfyear'];
const VERSION = 'remote_data/config.ver';
const ofAll = eventPlans.filter(({ begins }) => begins !== undefined);

afterEach(() => void vi.useRealTimers());

test('there is one large seasonal event every day, and at most one small one', () => {
  const start = Date.now();
  // 1000 days cover 26 game years of 38 days and 12 days more, so the change of year is tested
  // repeatedly.
  const days = Array.from({ length: 1000 }, (_, day) => {
    const ms = start + day * DAY;
    // The begin belongs to the event and the end doesn't, so two events that follow at once don't
    // overlap.
    const isOn = (plan: (typeof eventPlans)[number]) => beginOf(plan, 0, ms) <= ms && ms < endOf(plan, 0, ms);
    const names = ofAll.filter(isOn).map(({ feast }) => feast.name);
    const small = names.filter((name) => !large.includes(name));
    // Small events are listed only if they collide, which makes any entry a failure.
    return { day, large: names.length - small.length, small: small.length > 1 ? small : [] };
  });
  expect(days.filter((one) => one.large !== 1 || one.small.length)).toEqual([]);
});

test('players who come years after the start see the event dates of that year', async () => {
  const first = await findConfiguration(VERSION);
  // Only Date is faked, so real timers keep running for the awaited calls.
  vi.useFakeTimers({ now: Date.now() + 1000 * DAY, toFake: ['Date'] });
  const now = Date.now();
  const functions = tables.get(DataFileName.SystemOpenData) as { btnId: string; opentime: number[] }[];
  const timesOf = (button?: string) => functions.find(({ btnId }) => btnId === button)?.opentime;
  for (const plan of ofAll.filter(({ button }) => button))
    expect(timesOf(plan.button)).toEqual([beginOf(plan, 0, now) / 1000, closingOf(plan, 0, now) / 1000]);
  const windows = tables.get(DataFileName.activityOpenTimeData) as { opentime: string; endtime: string }[];
  // Skips windows whose endtime is zero or no number.
  expect(windows.filter(({ endtime }) => Number(endtime) && Number(endtime) * 1000 < now - 3 * DAY)).toEqual([]);
  // The tables are published again. Clients that know the version before still get its file.
  expect(await findConfiguration(VERSION)).not.toBe(first);
  expect(await findConfiguration(`remote_data/config/tables_${first}.bin`)).toBeDefined();
});
