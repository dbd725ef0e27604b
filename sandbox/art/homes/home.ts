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

/** Where a people lives: the ground that the hero stands on, or with `_mh` what lies behind it. */
export function homeOf(name: string): Drawing | undefined {
  const people = wordIn(name, homes);
  return people && homes[people][name.endsWith('_mh') ? 'far' : 'near'](new Random(name));
}
