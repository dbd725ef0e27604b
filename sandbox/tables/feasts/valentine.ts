/*
 * Plan of a ten-day yearly event with a currency, two unique items and no ticket.
 */
import { valentine } from '../../../src/commerce/events/feasts/valentine.ts';
import type { EventPlan } from './plan.ts';
import { feastThings } from './things.ts';

/**
 * It ends at the start of day 11 and its shop closes at the start of day 14, so it runs while the
 * spring event is on. `hdItemId` is read from the feast to stay equal to the currency's id.
 */
export const valentinePlan: EventPlan = {
  feast: valentine,
  button: 'specialBtn',
  short: 'Valentine',
  lv: 20,
  begins: 1,
  days: 10,
  coin: ['Sealed Letter', 'love_letter', 'To whom it may concern.'],
  coins: 'sealed letters',
  stars: [
    [feastThings.valentine.title, '1'],
    [feastThings.valentine.outfit, '1'],
  ],
  sayings: [
    [
      'From somebody who is hiding behind a tree.',
      'The thorns are included.',
      'For two, or for one with two hands.',
      'Still warm. The ogre has held it all day.',
    ],
    [
      'Sweet. The bees are looking for it.',
      'It was full of chocolate. We got hungry.',
      'Wrapped by trembling hands.',
      'If this doesn’t help, nothing will.',
    ],
  ],
  constants: [{ key: 'hdItemId', value: valentine.currency }],
};
