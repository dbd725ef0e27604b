import type { Cell } from '../art/maps/grid.ts';
import type { Dungeon } from './dungeons/all-dungeons.ts';

/** Modes for one, three or five players: the number of a mode is also the number of players. */
export const MODES = [1, 3, 5] as const;
export type Mode = (typeof MODES)[number];
export const isMode = (mode: number): mode is Mode => (MODES as readonly number[]).includes(mode);

const court = { x: 16, y: 15, width: 20, height: 13 };
/** Cell where the monsters stand, and cell where players arrive. */
export const MONSTER_CELL: Cell = { x: 16, y: 14 };
const entry: Cell = { x: 16, y: 19 };

const looks = {
  1: ['Bright Garden', 'dayGarden'],
  3: ['Fading Garden', 'duskGarden'],
  5: ['Broken Garden', 'nightGarden'],
} as const;

/** Map behind each mirror. All floors of a mode are played there. */
export const realmGrounds: ReadonlyMap<Mode, Dungeon> = new Map(
  MODES.map((mode) => {
    const [name, look] = looks[mode];
    const id = `fhj100${mode}`;
    const floors = [court];
    return [
      mode,
      {
        id,
        name,
        resId: id,
        lv: 1,
        mood: look,
        decor: look,
        cols: 32,
        rows: 28,
        entry,
        isHeroic: false,
        isRealm: false,
        rooms: [],
        floors,
        figures: new Map(),
      },
    ];
  }),
);
