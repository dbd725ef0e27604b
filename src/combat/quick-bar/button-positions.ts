import type { Style } from '../../engine/flex';

/** Size of a round button, and the position of its middle, measured from the middle of the attack button. */
export interface ButtonPosition {
  size: number;
  left: number;
  up: number;
}

/** Distances from the middle of the attack button to the right and lower edge of the screen. */
const ATTACK_BUTTON_MIDDLE = { x: 90, y: 277 };

/**
 * Arcs of slots. Angles are in degrees, from straight left upwards. The first slots are nearest to where the thumb
 * rests.
 */
const slotArcs = [
  { count: 4, size: 96, radius: 158, from: -14, to: 101.7 },
  { count: 6, size: 78, radius: 252, from: -10.8, to: 98.7 },
] as const;

export const attackButtonPosition: ButtonPosition = { size: 136, left: 0, up: 0 };

/** Positions of the ten slots: two arcs in reach of the right thumb. */
export const slotPositions: readonly ButtonPosition[] = slotArcs.flatMap(({ count, size, radius, from, to }) =>
  Array.from({ length: count }, (_, i) => {
    const angle = ((from + ((to - from) * i) / (count - 1)) * Math.PI) / 180;
    return { size, left: Math.cos(angle) * radius, up: Math.sin(angle) * radius };
  }),
);

/** Position of the item slot: between joystick and skills, in reach of both thumbs. */
export const itemSlotPosition: ButtonPosition = { size: 78, left: 359, up: -42 };

/** Style of a button on the screen, or in a picture of the quick bar with its own `thumb`. */
export const buttonStyleAt = ({ size, left, up }: ButtonPosition, thumb = ATTACK_BUTTON_MIDDLE): Style => ({
  position: 'absolute',
  right: thumb.x + left - size / 2,
  bottom: thumb.y + up - size / 2,
});
