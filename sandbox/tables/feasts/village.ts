import type { Place, Room } from '../dungeons/places.ts';

/** Who lives in it. */
export const NIAN = 'N001';

const room: Room = { x: 23, y: 16, width: 34, height: 20 };

/** The last village before the pass. Only what it is called, how large and how it looks: who comes there isn't a party. */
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
} as const satisfies Partial<Place> & { room: Room };
