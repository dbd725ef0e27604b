import type { Drawing } from '../../../src/ui/kit/art/drawing.ts';
import { Random } from '../draw/random.ts';
import { wordIn } from '../draw/tables.ts';
import { accord } from './accord.ts';
import { clans } from './clans.ts';

const homes = { ...accord, ...clans };

/** Where a people lives: the ground that the hero stands on, or with `_mh` what lies behind it. */
export function homeOf(name: string): Drawing | undefined {
  const people = wordIn(name, homes);
  return people && homes[people][name.endsWith('_mh') ? 'far' : 'near'](new Random(name));
}
