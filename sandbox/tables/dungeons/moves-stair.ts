import { cast, laneOf, ringOf, runOf, seen, spellOf, teach, touch } from '../boss-skills.ts';
import type { Natures } from './moves.ts';

const door = teach('A door! Step aside', 'wooden_door', 1150, laneOf('frost'));
const bow = teach(
  'Interrupt his bow',
  'kneeling',
  [
    ['harm', 350],
    ['buff', 1, 'bowed'],
  ],
  spellOf('sun', 'burst_sun'),
);
const slam = teach('He slams! Get away', 'quake_stomp', 1200, ringOf('sun'), { releaseRule: 0 });
const gallop = teach('He gallops! Leave his lane', 'deer_head', 1600, runOf('frost'));
const images = teach('Kill the mirror images', 'mirror_mirror', [], cast(1.4), { selfEffect: seen('rise_frost') });
const ice = teach('Ice! Lead her along the wall', 'ice_spear', 1000, ringOf('frost'));
const floe = teach(
  'Ice',
  'ice_cube',
  [
    ['harm', 90],
    ['buff', 1, 'soaked'],
  ],
  touch,
);
const hush = teach('Interrupt her spell', 'silence', [], cast(3));

export const stair: Natures = {
  'The Doorman': {
    heroicHealth: 1.28,
    health: 0.9,
    moves: [
      { skill: door, every: 8 },
      { skill: bow, every: 17, breaks: true, next: { skill: slam, every: 0, isHeroic: true } },
    ],
  },
  'Mirror Stag': {
    heroicHealth: 0.8,
    health: 0.78,
    moves: [
      { skill: gallop, every: 9, rushes: true },
      {
        skill: images,
        every: Number.POSITIVE_INFINITY,
        from: 0.5,
        calls: { id: 'C100301', figure: ['Image', 'stag_mirror', 1.4], count: 2, health: 1.5, does: 'fight' },
        isHeroic: true,
      },
    ],
  },
  'The Long Winter': {
    heroicHealth: 0.92,
    health: 0.85,
    moves: [
      { skill: ice, every: 6, leaves: { look: 'floe', skill: floe, seconds: 45 } },
      { skill: hush, every: 22, breaks: true, heals: 0.1, isHeroic: true },
    ],
  },
};
