import { aprilFools } from '../../../src/commerce/events/feasts/april-fools.ts';
import type { EventPlan } from './plan.ts';
import { feastThings } from './things.ts';

export const aprilFoolsPlan: EventPlan = {
  feast: aprilFools,
  button: 'aprilFoolsBtn',
  short: 'Fools',
  lv: 10,
  begins: 12,
  days: 9,
  coin: ['Golden Clover', 'gold_shamrock', 'The fourth leaf was glued on.'],
  coins: 'clovers',
  ticket: ['Crooked Map', 'map', 'It shows where the treasure was before somebody moved it.'],
  stars: [
    [feastThings.april.avatar, '1'],
    [feastThings.april.title, '1'],
  ],
  sayings: [
    [
      'It is free. No, really.',
      'Almost everything in it is real.',
      'Open it away from your face.',
      'The fair was glad to get rid of it.',
    ],
    [
      'Also free. This is not the joke.',
      'Comes with a lid. We promise.',
      'A small gift and a lot of string.',
      'The jester swears it is the best one.',
    ],
  ],
};
