import type { Dungeon, Room } from '../dungeons/all-dungeons.ts';

/** Id of the monster that sleeps in the village. */
export const NIAN = 'N001';

const room: Room = { x: 23, y: 16, width: 34, height: 20 };

/** Map of the last village before the pass. Players don't come as a team, so it has only a few fields of a dungeon. */
export const village = {
  id: 'fns001',
  name: 'The Last Doors',
  lv: 8,
  mood: 'snow',
  decor: 'village',
  cols: 46,
  rows: 36,
  entry: { x: 23, y: 24 },
  floors: [room],
  room,
} as const satisfies Partial<Dungeon> & { room: Room };
