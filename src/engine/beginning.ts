/** Frames in which something begins: one makes it, and the next one counts how long that took. */
const FRAMES = 2;
/** So much of each counts at most. It is as long as a hidden page's frames are, so that nothing is late there. */
const MOST = 0.5;

/** What has a time of its own. */
export interface Lasting {
  /** Frames that have counted for it. */
  frames: number;
}

/**
 * The seconds of a frame that count for something. Those before it could be seen don't: a long frame would let what it
 * brought go at once.
 */
export const countFor = (one: Lasting, seconds: number): number =>
  one.frames++ < FRAMES ? Math.min(seconds, MOST) : seconds;
