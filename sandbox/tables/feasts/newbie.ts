import { newbie } from '../../../src/commerce/events/feasts/newbie.ts';
import type { FeastPlan } from './plan.ts';
import { feastThings } from './things.ts';

export const newbiePlan: FeastPlan = {
  feast: newbie,
  lv: 1,
  days: 7,
  rest: 1,
  coin: ['Welcome Button', 'gold_shirt_button', 'It comes from the coat of somebody who was new here once.'],
  coins: 'welcome buttons',
  ticket: ['Bread Stamp', 'bread', 'It is also good for a loaf.'],
  stars: [
    [feastThings.newbie.title, '1'],
    [feastThings.newbie.outfit, '1'],
  ],
  sayings: [
    [
      'Everybody has put something in.',
      'Bread for the road.',
      'The helmet fits once you have grown.',
      'What we missed on our first day.',
    ],
    [
      'From the cook. Say nothing to the others.',
      'Carried here before breakfast.',
      'Nobody will notice that you are new.',
      'The goat would have eaten it by tomorrow.',
    ],
  ],
  constants: [{ key: 'zhuanPanCost', value: `${newbie.ticket},1` }],
};
