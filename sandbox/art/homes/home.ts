import type { Drawing } from '../../../src/ui/kit/art/drawing.ts';
import { Random } from '../draw/random.ts';
import { wordIn } from '../draw/tables.ts';
import { ashborn } from './ashborn.ts';
import { dwarf } from './dwarf.ts';
import { fenfolk } from './fenfolk.ts';
import { human } from './human.ts';
import { stonehorn } from './stonehorn.ts';
import { sylvan } from './sylvan.ts';
import { tinker } from './tinker.ts';

const homes = { human, sylvan, dwarf, tinker, ashborn, fenfolk, stonehorn };

/**
 * Picture of a race's home: the ground on which the character stands, or the background if the name ends with `_mh`.
 * `undefined` if the name holds no race.
 */
export function homeOf(name: string): Drawing | undefined {
  const people = wordIn(name, homes);
  return people && homes[people][name.endsWith('_mh') ? 'far' : 'near'](new Random(name));
}
