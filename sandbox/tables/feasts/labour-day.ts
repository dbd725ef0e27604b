/*
 * Plan of a seven-day yearly event with a currency, a ticket and one unique item. Its dates follow
 * from `begins` and `days` through the functions in `plan.ts`.
 */
import { labourDay } from '../../../src/commerce/events/feasts/labour-day.ts';
import type { EventPlan } from './plan.ts';
import { feastThings } from './things.ts';

/**
 * The event ends at the start of day 28 and its shop closes at the start of day 31. The outfit is
 * both the first and the last star.
 */
export const labourDayPlan: EventPlan = {
  feast: labourDay,
  button: 'labourDayBtn',
  short: 'Labour',
  lv: 14,
  begins: 21,
  days: 7,
  coin: ['Hay Penny', 'gold_round_straw_bale', 'Pressed from straw by somebody who had better things to do.'],
  coins: 'hay pennies',
  ticket: ['Mill Token', 'steel_windmill', 'It still smells of flour.'],
  stars: [[feastThings.labour.outfit, '1']],
  sayings: [
    [
      'For those who got up anyway.',
      'Packed by somebody in a hammock.',
      'The smith’s share. He is asleep.',
      'Your work for today, already done.',
    ],
    [
      'Take it. Nobody is at the counter.',
      'Wrapped with as little work as possible.',
      'Carried here by the boar.',
      'A year of work, done by others.',
    ],
  ],
};
