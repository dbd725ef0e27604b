/*
 * Registers the two firecracker buffs as a side effect of being loaded, and defines the two moves
 * of the village boss. Other modules refer to the buffs by the exported ids.
 */
import { addBossSkill, chargeAttack, ringAttack } from '../boss-skills.ts';
import { addBuff, HARMFUL, HELPFUL, loopingEffect, STUNNED } from '../buffs.ts';
import type { BossBehaviours } from './moves.ts';

/** Ids of the buffs that a firecracker gives: to the monster, and to all players near it. */
export const STARTLED = 'startled';
export const CHEERED = 'cheered';
addBuff(STARTLED, {
  name: 'Startled',
  desc: 'Stunned: can’t act. Hates noise.',
  icon: 'star_swirl',
  causeType: HARMFUL,
  lasts: 3,
  flags: STUNNED,
  effect: [loopingEffect('drift_sun')],
});
// The last argument doubles the harm that the player deals. It lasts 5 seconds and the stun 3, so
// the bonus outlives a stun given at the same moment by 2 seconds.
addBuff(
  CHEERED,
  {
    name: 'What a bang',
    desc: 'Deals twice the damage.',
    icon: 'firework_rocket',
    causeType: HELPFUL,
    lasts: 5,
    color: 0xffe2b8,
  },
  { harm: 2 },
);

const leap = addBossSkill('It leaps! Leave its shadow', 'falling_boulder', 700, ringAttack('frost', 2.2));
const roll = addBossSkill('It rolls! Step aside', 'rolling_bomb', 600, chargeAttack('frost'));

export const villageNatures: BossBehaviours = {
  'The Nian': {
    moves: [
      { skill: leap, every: 11, leaps: true },
      { skill: roll, every: 17, rushes: true },
    ],
  },
};
