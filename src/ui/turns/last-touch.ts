import { touches } from '../../engine/game';
import { screen } from '../../engine/screen';
import { questionArea } from '../main-screen/areas';

/** Seconds for which a hand that was lifted is still at work. */
const AFTERGLOW = 0.6;
/** A thumb is that much wider than the place that it touches. */
const THUMB = 40;

interface Point {
  x: number;
  y: number;
}

/** Seconds since a finger was on the glass, and since one was near the place of questions. */
const since = { anywhere: Number.POSITIVE_INFINITY, near: Number.POSITIVE_INFINITY };

function isNear({ x, y }: Point): boolean {
  const { left, bottom, width, height } = questionArea;
  const fromLeft = x - screen.safeArea.left - left;
  const fromBottom = screen.height - screen.safeArea.bottom - bottom - y;
  return fromLeft > -THUMB && fromLeft < width + THUMB && fromBottom > -THUMB && fromBottom < height + THUMB;
}

function note(finger: Point): void {
  since.anywhere = 0;
  if (isNear(finger)) since.near = 0;
}

/** Nobody wants something new under a finger that is on its way to something else. */
export const lastTouch = {
  /** Hears short taps between two frames, too. */
  watch: (): void => void touches.on('press', note),
  forget: (): void => void touches.off('press', note),
  follow(seconds: number): void {
    since.anywhere += seconds;
    since.near += seconds;
    for (const place of touches.places) note(place);
  },
  isFresh: (where: keyof typeof since, seconds = AFTERGLOW): boolean => since[where] < seconds,
};
