import type { Style } from '../../engine/flex';

/** Where a medallion lies: its middle, seen from that of the attack button. */
export interface Place {
  size: number;
  left: number;
  up: number;
}

/** Where the middle of the attack button is, from the lower right corner of the screen. */
const THUMB = { x: 90, y: 277 };

/** In degrees, from straight left upwards. What is used most lies nearest to where the thumb rests. */
const arcs = [
  { count: 4, size: 96, radius: 158, from: -14, to: 101.7 },
  { count: 6, size: 78, radius: 252, from: -10.8, to: 98.7 },
] as const;

export const attackPlace: Place = { size: 136, left: 0, up: 0 };

/** Ten slots in two arcs that the right thumb reaches. */
export const slotPlaces: readonly Place[] = arcs.flatMap(({ count, size, radius, from, to }) =>
  Array.from({ length: count }, (_, i) => {
    const angle = ((from + ((to - from) * i) / (count - 1)) * Math.PI) / 180;
    return { size, left: Math.cos(angle) * radius, up: Math.sin(angle) * radius };
  }),
);

/** Between the stick and the skills: either thumb reaches it. */
export const itemPlace: Place = { size: 78, left: 359, up: -42 };

/** On the screen, or in a picture of the bar with its own `thumb`. */
export const styleAt = ({ size, left, up }: Place, thumb = THUMB): Style => ({
  position: 'absolute',
  right: thumb.x + left - size / 2,
  bottom: thumb.y + up - size / 2,
});
