import type { BossBehaviours, BossMove } from './moves.ts';
import { barrow } from './moves-barrow.ts';
import { kitchens } from './moves-kitchens.ts';
import { mill } from './moves-mill.ts';
import { stair } from './moves-stair.ts';
import { starwell } from './moves-starwell.ts';

/** Factor for the health of a rare boss, compared with a dungeon boss. A single player needs two minutes for him. */
const HEALTH_FACTOR = 2.4;
/** Lower health factors of the bosses that beginners meet. */
const BEGINNER_HEALTH_FACTORS: Readonly<Record<string, number>> = { 'Grandmother Hop': 1.5, 'Dust Widow': 1.5 };

const dungeonBosses: BossBehaviours = { ...mill, ...barrow, ...stair, ...kitchens, ...starwell };

/** Dungeon boss from whom each rare boss has his only move, and the number of that move. */
const teachers: Readonly<Record<string, readonly [lord: string, move?: number]>> = {
  'Grandmother Hop': ['Old Sieve'],
  'The Wrong Clock': ['The Doorman'],
  'Root Uncle': ['The Barrow King'],
  'Duke of Wasps': ['The Dusk Mother'],
  'Lantern Jack': ['The Lamplighter'],
  'The Second Winter': ['The Long Winter'],

  'Dust Widow': ["The Miller's Dog"],
  'The Grass King': ['Mirror Stag'],
  Drumbelly: ['The Barrow King', 2],
  Tideglass: ['Old Sieve', 1],
  'Old Noon': ['The Oven'],
  'The Lamp Below': ['The Lamplighter'],

  Sandgrinder: ['The Pale Rider'],
  'Aunt Mud': ['Wet Hob'],
  Cinderhorn: ['The Oven', 2],
  'The Quiet Stag': ['Nobody'],
  'What Fell Down': ['The Barrow King', 2],
};

const copyMove = (lord: string, move = 0): BossMove => ({
  ...dungeonBosses[lord]!.moves[move]!,
  to: 0,
  isHeroic: undefined,
});

/** Behaviour of the rare bosses in the open world. */
export const rareNatures: BossBehaviours = Object.fromEntries(
  Object.entries(teachers).map(([name, lesson]) => [
    name,
    { health: BEGINNER_HEALTH_FACTORS[name] ?? HEALTH_FACTOR, moves: [copyMove(...lesson)] },
  ]),
);
