import { drawShape, type Icon } from './shapes.ts';

/** Icons of the talent pages, three for each class. */
// biome-ignore format: a table, one vocation to a line
const emblems: readonly (readonly (readonly [Icon['shape'], Icon['material']])[])[] = [
  [['crossed-swords', 'steel'], ['enrage', 'vellum'], ['templar-shield', 'steel']],
  [['polar-star', 'gold'], ['flame', 'gold'], ['snowflake-2', 'vellum']],
  [['prayer-beads', 'gold'], ['angel-wings', 'vellum'], ['eclipse-flare', 'vellum']],
  [['bandit', 'vellum'], ['cowled', 'steel'], ['poison-bottle', 'vellum']],
  [['wolf-head', 'vellum'], ['camping-tent', 'gold'], ['target-arrows', 'steel']],
  [['winged-shield', 'steel'], ['holy-grail', 'gold'], ['gavel', 'steel']],
];

/** Draws the icon of a talent page. Its name is the number of the class and that of the page: `12`. */
export function drawTalentPage(name: string): Buffer {
  const [vocation, page] = [...name].map(Number);
  const [shape, material] = emblems[vocation! - 1]?.[page! - 1] ?? ['open-book', 'vellum'];
  return drawShape({ shape, material }, 160).toBuffer('image/png');
}
