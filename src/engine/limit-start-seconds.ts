/**
 * Number of frames in which a motion or timer begins: the first frame creates it, and the time of the second includes
 * how long that took.
 */
const START_FRAMES = 2;
/**
 * Maximum number of seconds by which each of these first frames advances a motion or timer, on a visible and on a
 * hidden page. The frames of a hidden page are always long, and its motions must not fall behind.
 */
const [MAX_SECONDS, MAX_HIDDEN_SECONDS] = [0.1, 0.5];

/** Motion or timer, whose first frames count only in part if they are long. */
export interface TimedProcess {
  /** Number of frames since the motion or timer began. */
  frames: number;
}

/**
 * Returns the seconds of a frame that count for a motion or a timer. Long frames at its beginning count less: otherwise
 * a short motion would be over before the player has seen it.
 */
export function limitStartSeconds(one: TimedProcess, seconds: number): number {
  if (one.frames++ >= START_FRAMES) return seconds;
  return Math.min(seconds, globalThis.document?.hidden === false ? MAX_SECONDS : MAX_HIDDEN_SECONDS);
}
