import type { Drawing } from '../../ui/kit/art/drawing';

/** A place is painted as large as that. Its sky goes on above, for windows that are higher. */
export const WIDTH = 658;
export const HEIGHT = 430;
export const SKY = 500;

/** The painting of a dungeon. Whoever waits there stands with his feet at about 380, the last one in the middle. */
export interface PlacePainting {
  drawing: Drawing;
  /** What tells it from all others: cards show this square alone, and flat windows are cut round it. */
  heart: { x: number; y: number; side: number };
}
