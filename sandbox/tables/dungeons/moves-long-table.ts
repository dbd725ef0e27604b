/*
 * Defines the skills and moves of the two bosses at the table, and the debuff for players who
 * listen too long. Both bosses have a move with a `next`, a second skill that follows the first.
 * There are no heroic values, because the sketch of this dungeon has no `heroicLv` and is built
 * for a single player only.
 */
import { addBossSkill, attackAround, castColumns, effectOnce, ringAttack, spellOnAll } from '../boss-skills.ts';
import { addBuff, BLUE, HARMFUL, loopingEffect, STUNNED } from '../buffs.ts';
import type { BossBehaviours } from './moves.ts';

const ASLEEP = 'nodded_off';
// The flags in `STUNNED` are what keeps a sleeper from acting; the description only tells players
// so.
addBuff(ASLEEP, {
  name: 'Nodded Off',
  desc: 'Asleep: can’t act. It was a long speech.',
  icon: 'sleepy',
  causeType: HARMFUL,
  lasts: 4,
  flags: STUNNED,
  color: BLUE,
  effect: [loopingEffect('drift_dusk')],
});

const cork = addBossSkill('A cork! Step aside', 'champagne_cork', 1900, ringAttack('sun'));
/**
 * The 60 damage is minor; the sleep is the penalty if nobody interrupts the speech.
 */
const words = addBossSkill(
  'Interrupt his speech',
  'talk',
  [
    ['harm', 60],
    ['buff', 1, ASLEEP],
  ],
  spellOnAll('dusk', 'burst_dusk'),
);
/** The boss eats another slice of the cake. */
const slice = addBossSkill('Another slice', 'cake_slice', [], castColumns(3), { selfEffect: effectOnce('rise_rose') });

const cherry = addBossSkill('A cherry! Step aside', 'cherry', 1300, ringAttack('rose'));
/**
 * The pull barely hurts, with 60 against the 1700 of `bite`, which follows it. Players have the
 * time between them to get away.
 */
const pull = addBossSkill('Get away from the cake', 'magnet', 60, attackAround('dusk', 2.6, 26));
const bite = addBossSkill('He bites! Away from the cake', 'lamprey_mouth', 1700, attackAround('rose', 1.8, 15));

/**
 * The skills under `next` have `every: 0`, as they follow another move and have no rhythm of their
 * own. `companions` reads `calls` only from the moves themselves, so monsters called in a `next`
 * wouldn't be listed.
 */
export const longTable: BossBehaviours = {
  'The Toastmaster': {
    health: 0.74,
    moves: [
      { skill: cork, every: 7 },
      { skill: words, every: 20, breaks: true, next: { skill: slice, every: 0, heals: 0.03 } },
    ],
  },
  // Boss that is the other half of the cake.
  'The Other Half': {
    health: 0.92,
    moves: [
      { skill: cherry, every: 7 },
      { skill: pull, every: 15, pulls: true, next: { skill: bite, every: 0 } },
    ],
  },
};
