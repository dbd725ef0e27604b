import { cast, gripOf, laneOf, ringOf, seen, sweepOf, teach, touch } from '../boss-skills.ts';
import type { Natures } from './moves.ts';

const soup = teach('Soup! Step aside', 'cauldron', 1000, ringOf('fire'));
const burn = teach('Hot soup', 'boiling_bubbles', 120, touch);
const taste = teach('Heal him', 'ladle', 260, gripOf('fire', 4.8));
const shake = teach('Salt! Step aside', 'salt_shaker', 1400, ringOf('sun'));
const swap = teach('Change places', 'swap_bag', [], cast(1));
const sneeze = teach('Pepper! Get behind him', 'pepper_mill', 1400, sweepOf('fire'));
const coals = teach('Stop the coals', 'coal_pile', [], cast(1.4), { selfEffect: seen('rise_fire') });
const spark = teach('Sparks! Step aside', 'sparkles', 1950, ringOf('fire'));
const flame = teach('Flames! Step aside', 'flame_tunnel', 1200, laneOf('fire'));

export const kitchens: Natures = {
  'Mother Ladle': {
    heroicHealth: 1.3,
    health: 0.88,
    moves: [
      { skill: soup, every: 7, leaves: { look: 'soup', skill: burn, seconds: 14 } },
      { skill: taste, every: 20, holds: true, isHeroic: true },
    ],
  },
  'Salt and Pepper': {
    heroicHealth: 0.56,
    health: 0.5,
    twin: { id: 'C100401', figure: ['Pepper', 'great_imp_pepper'], isLord: true, other: 'Salt' },
    moves: [
      { skill: shake, every: 10 },
      { skill: swap, every: 18, swaps: true, isHeroic: true },
    ],
  },
  Pepper: { heroicHealth: 0.56, health: 0.5, moves: [{ skill: sneeze, every: 11 }] },
  'The Oven': {
    heroicHealth: 1.1,
    health: 0.72,
    moves: [
      { skill: spark, every: 7 },
      {
        skill: coals,
        every: 20,
        calls: { id: 'C100402', figure: ['Coal', 'shard_coal_nodie', 0.8], count: 3, health: 0.3, does: 'walk' },
      },
      { skill: flame, every: 10, isHeroic: true },
    ],
  },
};
