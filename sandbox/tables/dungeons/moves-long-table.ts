import { aroundOf, cast, ringOf, seen, spellOf, teach } from '../boss-skills.ts';
import { add, BLUE, ever, HARMS, STUNNED } from '../buffs.ts';
import type { Natures } from './moves.ts';

const ASLEEP = 'nodded_off';
add(ASLEEP, {
  name: 'Nodded Off',
  desc: 'Asleep: can’t act. It was a long speech.',
  icon: 'sleepy',
  causeType: HARMS,
  lasts: 4,
  flags: STUNNED,
  color: BLUE,
  effect: [ever('drift_dusk')],
});

const cork = teach('A cork! Step aside', 'champagne_cork', 1900, ringOf('sun'));
const words = teach(
  'Interrupt his speech',
  'talk',
  [
    ['harm', 60],
    ['buff', 1, ASLEEP],
  ],
  spellOf('dusk', 'burst_dusk'),
);
/** Nobody is looking. */
const slice = teach('Another slice', 'cake_slice', [], cast(3), { selfEffect: seen('rise_rose') });

const cherry = teach('A cherry! Step aside', 'cherry', 1300, ringOf('rose'));
const pull = teach('Get away from the cake', 'magnet', 60, aroundOf('dusk', 2.6, 26));
const bite = teach('He bites! Away from the cake', 'lamprey_mouth', 1700, aroundOf('rose', 1.8, 15));

export const longTable: Natures = {
  'The Toastmaster': {
    health: 0.74,
    moves: [
      { skill: cork, every: 7 },
      { skill: words, every: 20, breaks: true, next: { skill: slice, every: 0, heals: 0.03 } },
    ],
  },
  // What is left of the cake.
  'The Other Half': {
    health: 0.92,
    moves: [
      { skill: cherry, every: 7 },
      { skill: pull, every: 15, pulls: true, next: { skill: bite, every: 0 } },
    ],
  },
};
