/*
 * Defines the skills and moves of three dungeon bosses, including a chain of casts and a boss who
 * changes at half health. The Pale Rider gallops while above 0.5 of his health and uses the scythe
 * from exactly 0.5 down, so one of the two is always available.
 */
import { addBossSkill, castColumns, chargeAttack, ringAttack, sweepAttack } from '../boss-skills.ts';
import type { BossBehaviours } from './moves.ts';

const lamps = addBossSkill('Stay out of the light', 'street_light', 850, ringAttack('sun', 1.6));
const beam = addBossSkill('The beam! Get apart', 'laser_sparks', 150, castColumns(1));
const shadow = addBossSkill('Invisible! Watch the ground', 'invisible', 1600, ringAttack('dusk'));
const gallop = addBossSkill('He gallops! Leave his lane', 'horse_head', 1500, chargeAttack('frost'));
const scythe = addBossSkill('His scythe! Get behind him', 'scythe', 2050, sweepAttack('dusk'));
const horn = addBossSkill('Interrupt the horn', 'hunting_horn', [], castColumns(3));

/**
 * Link of a chain, started by the move before it and not by a timer. The Lamplighter casts three
 * times: first at all, then twice at the player he fights, because `whom` is missing here. The
 * middle cast is a copy with its own `next`; this object must stay without one, or the chain
 * wouldn't end.
 */
const again = { skill: lamps, every: 0 };

export const starwell: BossBehaviours = {
  'The Lamplighter': {
    heroicHealth: 1.15,
    health: 0.92,
    moves: [
      { skill: lamps, every: 10, whom: 'all', next: { ...again, next: again } },
      { skill: beam, every: 18, ties: true, isHeroic: true },
    ],
  },
  Nobody: { heroicHealth: 1.07, health: 0.85, moves: [{ skill: shadow, every: 7, hides: true, whom: 'loneliest' }] },
  'The Pale Rider': {
    health: 0.88,
    halved: { id: 'C100502', figure: ['The Pale Rider', 'npc_pale', 1.7], isLord: true },
    moves: [
      { skill: gallop, every: 8, to: 0.5, rushes: true },
      { skill: scythe, every: 5, from: 0.5 },
      {
        skill: horn,
        every: 24,
        breaks: true,
        calls: {
          id: 'C100501',
          figure: ['Pale boar', 'boar_pale'],
          tip: 'Boars! Leave their lanes',
          count: 3,
          health: 1,
          does: 'run',
        },
        isHeroic: true,
      },
    ],
  },
};
