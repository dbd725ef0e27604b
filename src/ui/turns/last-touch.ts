import { touches } from '../../engine/game';
import { screen } from '../../engine/screen';
import { questionArea } from '../main-screen/areas';

/** Seconds for which a touch counts as recent after the finger was lifted. */
const RECENT_TOUCH_SECONDS = 0.6;
/** Pixels by which a thumb reaches beyond the point that it touches. */
const TOUCH_MARGIN = 40;

interface Point {
  x: number;
  y: number;
}

/** Seconds since the last touch anywhere, and since the last one near the area of questions. */
const secondsSinceTouch = { anywhere: Number.POSITIVE_INFINITY, near: Number.POSITIVE_INFINITY };

function isNearQuestion({ x, y }: Point): boolean {
  const { left, bottom, width, height } = questionArea;
  const fromLeft = x - screen.safeArea.left - left;
  const fromBottom = screen.height - screen.safeArea.bottom - bottom - y;
  return (
    fromLeft > -TOUCH_MARGIN &&
    fromLeft < width + TOUCH_MARGIN &&
    fromBottom > -TOUCH_MARGIN &&
    fromBottom < height + TOUCH_MARGIN
  );
}

function recordTouch(finger: Point): void {
  secondsSinceTouch.anywhere = 0;
  if (isNearQuestion(finger)) secondsSinceTouch.near = 0;
}

/**
 * Tells how recent the last touch is: nothing new should appear under a finger that is on its way to something else.
 */
export const lastTouch = {
  /** Starts to listen for touches. Notices short taps between two frames, too. */
  watch: (): void => void touches.on('press', recordTouch),
  forget: (): void => void touches.off('press', recordTouch),
  update(seconds: number): void {
    secondsSinceTouch.anywhere += seconds;
    secondsSinceTouch.near += seconds;
    for (const place of touches.positions) recordTouch(place);
  },
  isFresh: (where: keyof typeof secondsSinceTouch, seconds = RECENT_TOUCH_SECONDS): boolean =>
    secondsSinceTouch[where] < seconds,
};
