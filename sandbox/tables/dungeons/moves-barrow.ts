/*
 * Defines the skills of three bosses and ties them to the moves in which they are used. The keys
 * of the table are the bosses' names as written in `all-dungeons.ts`, because `behaviourOf` finds
 * a behaviour by name. Monsters under `calls` reach the list of companions from there.
 */
import { addBossSkill, castColumns, effectOnce, laneAttack, ringAttack, sweepAttack } from '../boss-skills.ts';
import type { BossBehaviours } from './moves.ts';

/**
 * The number is the damage at full force. With the factor 0.07 for moves in `REDUCED_FORCE`, 1350
 * comes to 94.5, before anything else that changes it.
 */
const sweep = addBossSkill('He sweeps! Get behind him', 'reaper_scythe', 1350, sweepAttack('rose'));
const dust = addBossSkill('Dust! Step aside', 'moth', 1650, ringAttack('dusk'));
/**
 * The empty list means that the cast itself has no damage or buff; its point is the three children
 * whom the move calls, and who heal.
 */
const moths = addBossSkill('Moths heal her! Kill them', 'butterfly', [], castColumns(1.4), {
  selfEffect: effectOnce('rise_dusk'),
});
/**
 * Used in a heroic move only, which marks players with the buff `dusk_lamp`, named by its string
 * id, for 6 seconds.
 */
const lamp = addBossSkill('Carry the lamp away', 'lantern', 900, castColumns(1), {
  selfEffect: effectOnce('rise_sun'),
});
const furrow = addBossSkill('A crack! Step aside', 'groundbreaker', 1200, laneAttack('fire'));
/**
 * The warning belongs to `wards: true` in the move: the two guards are to be killed before the
 * king.
 */
const guards = addBossSkill('Kill his guards first', 'guards', [], castColumns(1.4), {
  selfEffect: effectOnce('rise_rose'),
});
const stones = addBossSkill('Stones! Step aside', 'falling_rocks', 850, ringAttack('sun'));

/**
 * `heroicHealth` corrects the health for one kind of dungeon and `health` for the other, so tuning
 * one leaves the other alone. Moves with `isHeroic` are extra; those without it form the basic
 * fight.
 */
export const barrow: BossBehaviours = {
  'The Hollow Guard': {
    heroicHealth: 1.08,
    health: 0.6,
    shield: 0.6,
    heroicShield: 0.3,
    moves: [{ skill: sweep, every: 7 }],
  },
  'The Dusk Mother': {
    heroicHealth: 1.03,
    health: 0.62,
    moves: [
      { skill: dust, every: 7 },
      {
        skill: moths,
        every: 26,
        calls: { id: 'C100101', figure: ['Dusk child', 'moth_child', 0.8], count: 3, health: 0.3, does: 'heal' },
      },
      { skill: lamp, every: 20, isHeroic: true, marks: { buff: 'dusk_lamp', seconds: 6 } },
    ],
  },
  'The Barrow King': {
    heroicHealth: 0.92,
    health: 0.62,
    rages: 1 / 3,
    moves: [
      { skill: furrow, every: 8 },
      {
        skill: guards,
        every: 30,
        calls: {
          id: 'C100102',
          figure: ['Crown guard', 'guard_crown'],
          count: 2,
          health: 0.6,
          does: 'fight',
          wards: true,
        },
      },
      { skill: stones, every: 13, whom: 'all', isHeroic: true },
    ],
  },
};
