/*
 * Plan of a seven-day yearly event whose coins monsters don't drop, with two unique items and no
 * ticket.
 */
import { treasure } from '../../../src/commerce/events/feasts/treasure.ts';
import type { EventPlan } from './plan.ts';
import { feastThings } from './things.ts';

/**
 * The event ends at the start of day 20, its shop a day later. The text in `exChangeTime` names
 * this one day too, so it must change with `rest`.
 */
export const treasurePlan: EventPlan = {
  feast: treasure,
  button: 'shenmibaozangBtn',
  short: 'Treasure',
  lv: 16,
  begins: 13,
  days: 7,
  rest: 1,
  isHidden: true,
  coin: ['Adventure Gem', 'garnet', 'It has been found so often that it knows the way up.'],
  coins: 'adventure gems',
  stars: [
    [feastThings.treasure.title, '1'],
    [feastThings.treasure.outfit, '1'],
  ],
  constants: [
    {
      key: 'exChangeTime',
      value:
        'Adventure Gems only obtainable via purchases or gift packs. Adventure Gems can exchange items. 1-day redemption period.',
    },
  ],
};
