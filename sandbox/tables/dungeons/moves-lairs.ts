/*
 * Defines the skills and moves of the guild bosses, and the debuff that one of them puts on
 * players. The keys are the names of the figures in `guildLairs`, by which `behaviourOf` finds
 * them. No move is marked as heroic, because `makeLair` sets `isHeroic` to false for these rooms.
 */
import { addBossSkill, castColumns, effectOnce, laneAttack, ringAttack, sweepAttack } from '../boss-skills.ts';
import { addBuff, HARMFUL, loopingEffect } from '../buffs.ts';
import type { BossBehaviours } from './moves.ts';

/** Id of the debuff from a boss's toll. Each time it appears, the challenger has less time for the fight. */
export const TOLL = 'tolled';
// Registered under the exported constant, so that other code can recognise the debuff without
// repeating its id.
addBuff(TOLL, {
  name: 'Toll',
  desc: 'Stunned for 5 seconds. That was the toll.',
  icon: 'hourglass',
  causeType: HARMFUL,
  lasts: 2,
  effect: [loopingEffect('drift_sun')],
});

/**
 * Damage and a debuff together need the list form; a plain number, as for `club`, stands for
 * damage alone. The ring thus deals 900, less than half of the club's 1900, but also costs the
 * toll.
 */
const toll = addBossSkill(
  'Get out of his ring',
  'hourglass',
  [
    ['harm', 900],
    ['buff', 1, TOLL],
  ],
  ringAttack('sun'),
);
const club = addBossSkill('His club! Get behind him', 'wood_club', 1900, sweepAttack('fire'));
/**
 * Nothing in the list, so the cast itself is harmless; the three crumbs that it calls are what
 * matters.
 */
const children = addBossSkill('Kill her children', 'ant', [], castColumns(1.4), {
  selfEffect: effectOnce('rise_leaf'),
});
const spit = addBossSkill('He spits! Step aside', 'splash', 1900, ringAttack('leaf'));
/**
 * Nothing here repeats the attack. The "twice" in this warning and the next belongs to `hasEcho`,
 * which `guildLairs` sets for the room of this boss. Without that flag, both texts would be
 * untrue.
 */
const stamp = addBossSkill('He stamps twice! Keep moving', 'quake_stomp', 1500, ringAttack('dusk'));
const roar = addBossSkill('He roars twice! Get behind him', 'horned_skull', 1500, sweepAttack('rose'));
/**
 * The move also has `hides: true`, which no other move in this table has.
 */
const bubbles = addBossSkill('Bubbles! Step aside', 'boiling_bubbles', 2100, ringAttack('frost'));
const wave = addBossSkill('A wave! Step aside', 'big_wave', 1800, laneAttack('frost'));

/** Behaviour of the guild bosses. */
export const lairNatures: BossBehaviours = {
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
