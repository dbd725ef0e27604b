/**
 * Number of frames in which a motion or timer begins: the first frame creates it, and the time of the second includes
 * how long that took.
 */
const START_FRAMES = 2;
/**
 * Maximum number of seconds that count of each of these first frames, on a visible and on a hidden page. A hidden page
 * has long frames all the time, and nothing must fall behind there.
 */
const [MAX_SECONDS, MAX_HIDDEN_SECONDS] = [0.1, 0.5];

/** Something with a time of its own: a motion or a timer. */
export interface Timed {
  /** Number of frames since the motion or timer began. */
  frames: number;
}

/**
 * Returns the seconds of a frame that count for a motion or a timer. Long frames at its beginning count less: otherwise
 * a short motion would be over before the player has seen it.
 */
export function countedSeconds(one: Timed, seconds: number): number {
  if (one.frames++ >= START_FRAMES) return seconds;
  return Math.min(seconds, globalThis.document?.hidden === false ? MAX_SECONDS : MAX_HIDDEN_SECONDS);
}
