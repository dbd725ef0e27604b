/*
 * Defines the skills of the bosses in the kitchens and the moves that use them. A skill can be a
 * move of its own, or hang on another move, as the hot soup does that stays on the ground. One
 * fight has two bosses, and the second has an entry of his own in the table.
 */
import {
  addBossSkill,
  castColumns,
  effectOnce,
  holdingAttack,
  instantColumns,
  laneAttack,
  ringAttack,
  sweepAttack,
} from '../boss-skills.ts';
import type { BossBehaviours } from './moves.ts';

const soup = addBossSkill('Soup! Step aside', 'cauldron', 1000, ringAttack('fire'));
/**
 * Not listed as a move: `soup` leaves it on the floor for 14 seconds. Its 120 is small beside the
 * 1000 of the soup itself, as it is meant for those who stay in it.
 */
const burn = addBossSkill('Hot soup', 'boiling_bubbles', 120, instantColumns);
const taste = addBossSkill('Heal him', 'ladle', 260, holdingAttack('fire', 4.8));
const shake = addBossSkill('Salt! Step aside', 'salt_shaker', 1400, ringAttack('sun'));
/**
 * No damage or buff in the list; the effect comes from `swaps: true` in the move.
 */
const swap = addBossSkill('Change places', 'swap_bag', [], castColumns(1));
const sneeze = addBossSkill('Pepper! Get behind him', 'pepper_mill', 1400, sweepAttack('fire'));
/**
 * The cast does no damage. It brings three coals, which walk instead of fighting, and players have
 * to stop them.
 */
const coals = addBossSkill('Stop the coals', 'coal_pile', [], castColumns(1.4), {
  selfEffect: effectOnce('rise_fire'),
});
const spark = addBossSkill('Sparks! Step aside', 'sparkles', 1950, ringAttack('fire'));
const flame = addBossSkill('Flames! Step aside', 'flame_tunnel', 1200, laneAttack('fire'));

/**
 * `Pepper` must keep the same spelling as the name in the twin's `figure`, since his behaviour is
 * looked up by it. Both halves of the pair have the factors 0.56 and 0.5, so together they have
 * about the health of one boss: 1.12 and 1. Change them as a pair.
 */
export const kitchens: BossBehaviours = {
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
