/*
 * Plan of a seven-day yearly event that has a currency but no ticket. It is plain data, which
 * `eventPlans` puts in order with the others.
 */
import { newYear } from '../../../src/commerce/events/feasts/new-year.ts';
import type { EventPlan } from './plan.ts';
import { feastThings } from './things.ts';

/**
 * The shop closes 7 + 3 days after day 30, at the start of day 40. `hdItemId` takes its value from
 * the feast, so it follows when the currency's id changes.
 */
export const newYearPlan: EventPlan = {
  feast: newYear,
  button: 'newyearBtn',
  short: 'New Year',
  lv: 18,
  begins: 30,
  days: 7,
  coin: ["Last Year's Spark", 'red_firework_rocket', 'It went out at midnight and has been sorry ever since.'],
  coins: 'sparks',
  stars: [
    [feastThings.newyear.title, '1'],
    [feastThings.newyear.outfit, '1'],
  ],
  sayings: [
    [
      'Found in the snow. It has a fuse.',
      'Wrapped at one minute to midnight.',
      'Last year’s surprise, still unopened.',
      'It whistles. That is all we know.',
    ],
    [
      'A good year, in small change.',
      'From somebody who slept through midnight.',
      'Twelve months of luck, and a spare one.',
      'Your New Year’s resolutions, already done.',
    ],
  ],
  constants: [{ key: 'hdItemId', value: newYear.currency }],
};
