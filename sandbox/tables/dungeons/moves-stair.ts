/*
 * Defines the skills and moves of three dungeon bosses, with `isHeroic` marking what only teams
 * face. The order of moves matters: `moves-rare.ts` copies the first move of each of these bosses
 * for a rare boss.
 */
import {
  addBossSkill,
  castColumns,
  chargeAttack,
  effectOnce,
  instantColumns,
  laneAttack,
  ringAttack,
  spellOnAll,
} from '../boss-skills.ts';
import type { BossBehaviours } from './moves.ts';

const door = addBossSkill('A door! Step aside', 'wooden_door', 1150, laneAttack('frost'));
const bow = addBossSkill(
  'Interrupt his bow',
  'kneeling',
  [
    ['harm', 350],
    ['buff', 1, 'bowed'],
  ],
  spellOnAll('sun', 'burst_sun'),
);
/**
 * Has no rhythm of its own: it follows the bow at once if nobody interrupted that, and only in
 * heroic dungeons.
 */
const slam = addBossSkill('He slams! Get away', 'quake_stomp', 1200, ringAttack('sun'), { releaseRule: 0 });
const gallop = addBossSkill('He gallops! Leave his lane', 'deer_head', 1600, chargeAttack('frost'));
/**
 * Its move has an infinite interval and starts at half health, so the images come once in a fight.
 */
const images = addBossSkill('Kill the mirror images', 'mirror_mirror', [], castColumns(1.4), {
  selfEffect: effectOnce('rise_frost'),
});
/**
 * Cast every 6 seconds, and each floe stays for 45, so seven or eight can lie there at once. Hence
 * the hint to use up the room along the wall.
 */
const ice = addBossSkill('Ice! Lead her along the wall', 'ice_spear', 1000, ringAttack('frost'));
const floe = addBossSkill(
  'Ice',
  'ice_cube',
  [
    ['harm', 90],
    ['buff', 1, 'soaked'],
  ],
  instantColumns,
);
const hush = addBossSkill('Interrupt her spell', 'silence', [], castColumns(3));

export const stair: BossBehaviours = {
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
