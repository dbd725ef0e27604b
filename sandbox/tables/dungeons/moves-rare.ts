import type { Move, Natures } from './moves.ts';
import { barrow } from './moves-barrow.ts';
import { kitchens } from './moves-kitchens.ts';
import { mill } from './moves-mill.ts';
import { stair } from './moves-stair.ts';
import { starwell } from './moves-starwell.ts';

/** So many times the health of a lord: whoever is alone with one of them has two minutes to do. */
const HEALTH = 2.4;
/** Beginners strike more gently. */
const FIRST: Readonly<Record<string, number>> = { 'Grandmother Hop': 1.5, 'Dust Widow': 1.5 };

const lords: Natures = { ...mill, ...barrow, ...stair, ...kitchens, ...starwell };

/** From whom each has learned the one thing that he does, and which of those it is. */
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

const learn = (lord: string, move = 0): Move => ({ ...lords[lord]!.moves[move]!, to: 0, isHeroic: undefined });

/** What those do who wake in the wild now and then. */
export const rareNatures: Natures = Object.fromEntries(
  Object.entries(teachers).map(([name, lesson]) => [
    name,
    { health: FIRST[name] ?? HEALTH, moves: [learn(...lesson)] },
  ]),
);
