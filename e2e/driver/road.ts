import type { Game } from './game.ts';

export interface Road {
  name: string;
  walk: (game: Game) => Promise<void>;
}

export const roads: Road[] = [];

/** A way through the game that has to stay open. */
export const road = (name: string, walk: Road['walk']) => roads.push({ name, walk });
