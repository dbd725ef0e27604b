/** Frames in which something begins: one makes it, and the next one counts how long that took. */
const FRAMES = 2;
/** So much of each counts at most. Those of a hidden page are long by themselves, and nothing must be late there. */
const [SEEN, HIDDEN] = [0.1, 0.5];

/** What has a time of its own. */
export interface Lasting {
  /** Frames that have counted for it. */
  frames: number;
}

/**
 * The seconds of a frame that count for something. Those before it could be seen don't: a long frame would let what it
 * brought go at once.
 */
export function countFor(one: Lasting, seconds: number): number {
  if (one.frames++ >= FRAMES) return seconds;
  return Math.min(seconds, globalThis.document?.hidden === false ? SEEN : HIDDEN);
}
