import type { Drawing } from '../../ui/kit/art/drawing';

/** Size of the paintings of dungeons, and the height of the sky that continues above them for higher windows. */
export const PAINTING_WIDTH = 658;
export const PAINTING_HEIGHT = 430;
export const SKY_HEIGHT = 500;

/**
 * Painting of a dungeon. Bosses in front of it have their feet at a height of about 380. The last boss stands in the
 * middle.
 */
export interface DungeonPainting {
  drawing: Drawing;
  /**
   * Most characteristic square of the painting. Cards show only this square, and flat windows are cropped around it.
   */
  heart: { x: number; y: number; side: number };
}
