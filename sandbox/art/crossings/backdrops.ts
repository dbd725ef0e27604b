import { wordIn } from '../draw/tables.ts';
import type { Drawing } from '../homes/shapes.ts';
import { moonlitSea } from './moonlit-sea.ts';
import { cave, foreground, viaduct } from './tunnel.ts';

const backdrops = { sea: moonlitSea, cave, viaduct, foreground };

/** Scene that players see while they travel by ship or train, such as `crossing_sea`. `undefined` for other names. */
export function backdropOf(name: string): Drawing | undefined {
  const place = name.startsWith('crossing_') && wordIn(name, backdrops);
  return place ? backdrops[place]() : undefined;
}
