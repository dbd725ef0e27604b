/*
 * Defines the skills of the three bosses in the mill and builds their moves from them. Each boss
 * has at least one basic move, and one more that is marked as heroic. What a skill does beyond its
 * damage, such as leaping, leaving puddles or calling pups, is set in the move and not in the
 * skill.
 */
import {
  addBossSkill,
  castColumns,
  effectOnce,
  floodAttack,
  instantColumns,
  laneAttack,
  ringAttack,
  sweepAttack,
} from '../boss-skills.ts';
import type { BossBehaviours } from './moves.ts';

const leap = addBossSkill('He leaps! Step aside', 'frog', 1400, ringAttack('leaf'));
/**
 * Aimed at all players, so each use can leave several puddles, which stay for 20 seconds.
 */
const spit = addBossSkill('Stay out of the puddles', 'splash', 350, ringAttack('frost'));
/**
 * The puddle's own skill, used through `leaves` and not as a move. Its damage is only 20; it also
 * gives the buff `soaked`, named by its string id.
 */
const soak = addBossSkill(
  'Puddle',
  'splash',
  [
    ['harm', 20],
    ['buff', 1, 'soaked'],
  ],
  instantColumns,
);
const bite = addBossSkill('He bites! Get behind him', 'sharp_lips', 1550, sweepAttack('rose'));
/**
 * The howl has no damage; the two pups it calls are the threat.
 */
const howl = addBossSkill('Kill the pups', 'wolf_howl', [], castColumns(1.4), { selfEffect: effectOnce('rise_rose') });
/**
 * `breaks: true` in the move goes with this warning: players are to interrupt the cast.
 */
const sluice = addBossSkill('Interrupt the flood', 'big_wave', 1700, floodAttack('frost'));
const mud = addBossSkill('Mud! Step aside', 'splashy_stream', 1700, laneAttack('leaf'));
/**
 * The move picks the farthest player, hence the advice to come closer.
 */
const barrels = addBossSkill('Barrels! Come closer', 'barrel', 850, ringAttack('fire'));

export const mill: BossBehaviours = {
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
