import { cast, floodOf, laneOf, ringOf, seen, sweepOf, teach, touch } from '../boss-skills.ts';
import type { Natures } from './moves.ts';

const leap = teach('He leaps! Step aside', 'frog', 1400, ringOf('leaf'));
const spit = teach('Stay out of the puddles', 'splash', 350, ringOf('frost'));
const soak = teach(
  'Puddle',
  'splash',
  [
    ['harm', 20],
    ['buff', 1, 'soaked'],
  ],
  touch,
);
const bite = teach('He bites! Get behind him', 'sharp_lips', 1550, sweepOf('rose'));
const howl = teach('Kill the pups', 'wolf_howl', [], cast(1.4), { selfEffect: seen('rise_rose') });
const sluice = teach('Interrupt the flood', 'big_wave', 1700, floodOf('frost'));
const mud = teach('Mud! Step aside', 'splashy_stream', 1700, laneOf('leaf'));
const barrels = teach('Barrels! Come closer', 'barrel', 850, ringOf('fire'));

export const mill: Natures = {
  'Old Sieve': {
    health: 0.72,
    heroicHealth: 0.95,
    moves: [
      { skill: leap, every: 7, leaps: true },
      { skill: spit, every: 16, whom: 'all', leaves: { look: 'puddle', skill: soak, seconds: 20 }, isHeroic: true },
    ],
  },
  "The Miller's Dog": {
    health: 0.75,
    heroicHealth: 1.1,
    moves: [
      { skill: bite, every: 6 },
      {
        skill: howl,
        every: 30,
        calls: { id: 'C100201', figure: ['Pup', 'wolf_pup', 0.7], count: 2, health: 0.6, does: 'fight' },
        isHeroic: true,
      },
    ],
  },
  'Wet Hob': {
    health: 0.75,
    heroicHealth: 1.2,
    moves: [
      { skill: mud, every: 7 },
      { skill: sluice, every: 17, breaks: true },
      { skill: barrels, every: 12, whom: 'farthest', isHeroic: true },
    ],
  },
};
