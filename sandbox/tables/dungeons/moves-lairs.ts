import { cast, laneOf, ringOf, seen, sweepOf, teach } from '../boss-skills.ts';
import { add, ever, HARMS } from '../buffs.ts';
import type { Natures } from './moves.ts';

/** Whoever has it has paid with some of his time. */
export const TOLL = 'tolled';
add(TOLL, {
  name: 'Toll',
  desc: 'Stunned for 5 seconds. That was the toll.',
  icon: 'hourglass',
  causeType: HARMS,
  lasts: 2,
  effect: [ever('drift_sun')],
});

const toll = teach(
  'Get out of his ring',
  'hourglass',
  [
    ['harm', 900],
    ['buff', 1, TOLL],
  ],
  ringOf('sun'),
);
const club = teach('His club! Get behind him', 'wood_club', 1900, sweepOf('fire'));
const children = teach('Kill her children', 'ant', [], cast(1.4), { selfEffect: seen('rise_leaf') });
const spit = teach('He spits! Step aside', 'splash', 1900, ringOf('leaf'));
const stamp = teach('He stamps twice! Keep moving', 'quake_stomp', 1500, ringOf('dusk'));
const roar = teach('He roars twice! Get behind him', 'horned_skull', 1500, sweepOf('rose'));
const bubbles = teach('Bubbles! Step aside', 'boiling_bubbles', 2100, ringOf('frost'));
const wave = teach('A wave! Step aside', 'big_wave', 1800, laneOf('frost'));

/** What the bosses of guilds do. */
export const lairNatures: Natures = {
  'The Toll Keeper': {
    moves: [
      { skill: toll, every: 7 },
      { skill: club, every: 13 },
    ],
  },
  'Queen of Crumbs': {
    moves: [
      {
        skill: children,
        every: 25,
        calls: {
          id: 'C200101',
          figure: ['Crumb', 'crawler_crumbs', 0.6],
          count: 3,
          health: 0.25,
          does: 'walk',
          gift: 0.002,
        },
      },
      { skill: spit, every: 8 },
    ],
  },
  'The Third Echo': {
    moves: [
      { skill: stamp, every: 9 },
      { skill: roar, every: 14 },
    ],
  },
  'Grandfather Moor': {
    moves: [
      { skill: bubbles, every: 12, hides: true },
      { skill: wave, every: 9 },
    ],
  },
};
