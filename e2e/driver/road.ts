import type { Game } from './game.ts';

export interface Road {
  name: string;
  run: (game: Game) => Promise<void>;
}

export const roads: Road[] = [];

/**
 * Defines a road: a test that plays through the game in a browser. Roads are for what only a browser can show: the
 * first page, the keyboard, what is drawn and stored, and host apps. All other tests play with `play.ts`, which is much
 * faster.
 */
export const road = (name: string, run: Road['run']) => roads.push({ name, run });
