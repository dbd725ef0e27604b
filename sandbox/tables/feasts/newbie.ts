/*
 * Plan of an event that runs for each character's first seven days instead of on fixed days of the
 * year.
 */
import { newbie } from '../../../src/commerce/events/feasts/newbie.ts';
import type { EventPlan } from './plan.ts';
import { feastThings } from './things.ts';

/**
 * Without `begins`, `beginOf` returns `birth`, so callers must pass it: the default is 0. The shop
 * closes 8 days after `birth`, 7 for the event and 1 for `rest`.
 */
export const newbiePlan: EventPlan = {
  feast: newbie,
  lv: 1,
  days: 7,
  rest: 1,
  coin: ['Coat Button', 'gold_shirt_button', 'The button comes from the coat of somebody who was new here once.'],
  coins: 'coat buttons',
  ticket: ['Bread Stamp', 'bread', 'It smells of fresh bread.'],
  stars: [
    [feastThings.newbie.title, '1'],
    [feastThings.newbie.outfit, '1'],
  ],
  sayings: [
    [
      'The whole village has put something in.',
      'For the long road ahead.',
      'You will grow into it.',
      'What we needed on our first day.',
    ],
    [
      'From the cook. Don’t tell the others.',
      'Carried here before breakfast.',
      'Nobody will notice that you are new.',
      'We saved it from the goat.',
    ],
  ],
  constants: [{ key: 'zhuanPanCost', value: `${newbie.ticket},1` }],
};
