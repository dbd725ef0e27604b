import type { ThingName } from './things.ts';

/** Things of a camp: their offsets in cells from the entry, and the cells that they take up. */
type Camp = readonly (readonly [kind: ThingName, x: number, y: number, width?: number, height?: number])[];

/** Things in each kind of camp. One large thing in each lets players recognise the place. */
export const CAMPS = {
  tents: [
    ['tent', -3, -5, 4, 2],
    ['paleTent', 2, -5, 4, 2],
    ['fire', 2, -2],
    ['crates', 5, -3],
    ['banner', -5, -3],
    ['log', -2, -2],
  ],
  wagons: [
    ['wagon', -4, -4, 3, 2],
    ['wagon', 0, -6, 3, 2],
    ['wagon', 4, -4, 3, 2],
    ['fire', 1, -3],
    ['crates', -6, -2],
    ['log', -2, -2],
  ],
  tower: [
    ['tower', -3.5, -4, 2, 2],
    ['paleTent', 2, -5, 4, 2],
    ['fire', 2, -2],
    ['crates', -5, -2],
    ['log', 5, -2],
  ],
  pavilion: [
    ['pavilion', 0, -5, 4, 2],
    ['banner', -5, -4],
    ['banner', 5, -4],
    ['crates', -5, -2],
    ['fire', 3, -2],
  ],
  market: [
    ['stall', -4, -4, 3, 2],
    ['stall', 0, -5, 3, 2],
    ['stall', 4, -4, 3, 2],
    ['fire', 2, -2],
    ['crates', 6, -3],
    ['well', -6, -2],
  ],
  yurts: [
    ['yurt', -4, -4, 3, 2],
    ['yurt', 0, -6, 3, 2],
    ['yurt', 4, -4, 3, 2],
    ['fire', 1, -3],
    ['log', -2, -2],
    ['crates', 6, -2],
  ],
  /** Tents behind the training dummies. */
  yard: [
    ['tent', -4, -4, 4, 2],
    ['paleTent', 8, -12, 4, 2],
    ['tent', -2, -12, 4, 2],
    ['banner', 4, -12],
    ['crates', 11, -4],
    ['fire', -2, 3],
    ['log', -5, 2],
    ['log', 1, 4],
  ],
  /** The garden has a hedge instead of a camp. */
  garden: [],
  /** The ring has sand and spectators instead of a camp. */
  ring: [],
  /** Both sides of the valley have camps of their own. */
  valley: [],
} satisfies Record<string, Camp>;

/** Radius in cells of the camp round a map's entry. Players can't attack each other there. */
export const CAMP_RADIUS = 10;

export type CampName = keyof typeof CAMPS;
