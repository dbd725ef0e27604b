import { expect, test } from 'vitest';
import { DAY } from '../../src/core/time/time-display.ts';
import { beginOf, endOf } from './feasts/plan.ts';
import { plans } from './feasts/plans.ts';

const large = ['spring', 'april', 'labour', 'halfyear'];

test('for weeks there is a large feast every day, and at most one small one beside it', () => {
  const ofAll = plans.filter(({ begins }) => begins !== undefined);
  const days = Array.from({ length: 28 }, (_, day) => {
    const ms = Date.now() + day * DAY;
    const names = ofAll.filter((plan) => beginOf(plan) <= ms && ms < endOf(plan)).map(({ feast }) => feast.name);
    const small = names.filter((name) => !large.includes(name));
    return { day, large: names.length - small.length, small: small.length > 1 ? small : [] };
  });
  expect(days.filter((one) => one.large !== 1 || one.small.length)).toEqual([]);
});
