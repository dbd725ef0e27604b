/*
 * Plan of a twelve-day yearly event with a currency, a ticket and two unique items, an outfit and
 * a mount.
 */
import { spring } from '../../../src/commerce/events/feasts/spring.ts';
import type { EventPlan } from './plan.ts';
import { feastThings } from './things.ts';

/**
 * `begins: 0` is the first day of the year and differs from leaving it out: `beginOf` compares
 * with `undefined`, so 0 still means a yearly event. The shop closes at the start of day 15.
 */
export const springPlan: EventPlan = {
  feast: spring,
  button: 'springBtn',
  short: 'Spring',
  lv: 8,
  begins: 0,
  days: 12,
  coin: ['Lucky Character', 'red_lucky_character', 'Hung upside down, it still brings luck.'],
  coins: 'Lucky Characters',
  ticket: ['Lantern Ticket', 'red_ticket2', 'Hold it up to a lantern, and you can almost read your prize.'],
  stars: [
    [feastThings.spring.outfit, '1'],
    [feastThings.spring.mount, '1'],
  ],
  sayings: [
    [
      'From an aunt nobody remembers.',
      'Mostly red paper, but very good paper.',
      'Goes well with dumplings.',
      'A little flat. The drummers sat on it.',
    ],
    [
      'Luck in beginner size.',
      'Luck for two, or for one who doesn’t share.',
      'A year of luck. Keep it away from mirrors.',
      'More luck than fits through the door.',
    ],
  ],
};
