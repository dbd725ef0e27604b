import type { Game } from './game.ts';

export interface Road {
  name: string;
  walk: (game: Game) => Promise<void>;
}

export const roads: Road[] = [];

/**
 * A way through the game that has to stay open, and that only a browser can show: its first page, its keyboard, what it
 * draws and stores, and other hosts. All others are tests with `play.ts`, which need no patience.
 */
export const road = (name: string, walk: Road['walk']) => roads.push({ name, walk });
