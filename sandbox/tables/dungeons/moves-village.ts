import { ringOf, runOf, teach } from '../boss-skills.ts';
import { add, ever, HARMS, HELPS, STUNNED } from '../buffs.ts';
import type { Natures } from './moves.ts';

/** What a cracker does: to the beast, and to all who hear it. */
export const STARTLED = 'startled';
export const CHEERED = 'cheered';
add(STARTLED, {
  name: 'Startled',
  desc: 'Stunned: can’t act. Hates noise.',
  icon: 'star_swirl',
  causeType: HARMS,
  lasts: 3,
  flags: STUNNED,
  effect: [ever('drift_sun')],
});
add(
  CHEERED,
  {
    name: 'What a bang',
    desc: 'Deals twice the damage.',
    icon: 'firework_rocket',
    causeType: HELPS,
    lasts: 5,
    color: 0xffe2b8,
  },
  { harm: 2 },
);

const leap = teach('It leaps! Leave its shadow', 'falling_boulder', 700, ringOf('frost', 2.2));
const roll = teach('It rolls! Step aside', 'rolling_bomb', 600, runOf('frost'));

export const villageNatures: Natures = {
  'The Nian': {
    moves: [
      { skill: leap, every: 11, leaps: true },
      { skill: roll, every: 17, rushes: true },
    ],
  },
};
