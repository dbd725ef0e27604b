/*
 * Plan of a ten-day yearly event with its own currency, ticket and two unique items. It is plain
 * data: `eventPlans` lists it among the others, and the functions in `plan.ts` work out its dates.
 */
import { halfYear } from '../../../src/commerce/events/feasts/half-year.ts';
import type { EventPlan } from './plan.ts';
import { feastThings } from './things.ts';

/**
 * Without `rest`, the shop stays open for the default 3 days: the event begins on day 28, ends at
 * the start of day 38, and the shop closes at the start of day 41.
 */
export const halfYearPlan: EventPlan = {
  feast: halfYear,
  button: 'halfyearBtn',
  short: 'Half Year',
  lv: 12,
  begins: 28,
  days: 10,
  coin: ['0.5 Anniv. Coin', 'gold_half_coin', 'The other half is still at the mint.'],
  coins: 'half coins',
  ticket: ['Half a Candle', 'white_candle_flame', 'The other half is on the cake.'],
  stars: [
    [feastThings.halfyear.outfit, '1'],
    [feastThings.halfyear.title, '1'],
  ],
  sayings: [
    [
      'Half full. Nobody says half empty today.',
      'The left half of a surprise.',
      'For half a team, or a very small one.',
      'Contains the better half.',
    ],
    [
      'Six months of good wishes, sorted.',
      'We halved the price and didn’t stop.',
      'It comes with a speech. You can skip the speech.',
      'The hidden half of the cake.',
    ],
  ],
  constants: [
    { key: 'exChangeItemId', value: halfYear.currency },
    { key: 'huodongfuben', value: 'f1006' },
    { key: 'kuanghuanBtn', value: 'mainbottom,0,0,f1006' },
  ],
};
