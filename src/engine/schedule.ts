import { limitStartSeconds, type TimedProcess } from './limit-start-seconds';
import { guard } from './report';

interface Timer extends TimedProcess {
  owner: { readonly isValid: boolean };
  run: () => void;
  every: number;
  left: number;
  times: number;
}

const timers = new Set<Timer>();

/**
 * Calls `run` again and again with a number of seconds in between: `times` times or for ever, as long as `owner` is
 * valid. With 0 seconds it runs once a frame, from the next one on. Returns a function that ends the calls.
 */
export function schedule(
  owner: Timer['owner'],
  run: () => void,
  every: number,
  times = Number.POSITIVE_INFINITY,
): () => void {
  const timer = { owner, run, every, left: every, times, frames: 0 };
  timers.add(timer);
  return () => timers.delete(timer);
}

export const timerCount = (): number => timers.size;

export function advanceTimers(seconds: number): void {
  for (const timer of [...timers]) {
    if (!timer.owner.isValid) timers.delete(timer);
    if (!timers.has(timer)) continue;
    timer.left -= limitStartSeconds(timer, seconds);
    if (timer.left > 0) continue;
    // After a long pause the function is called once, not once for every interval that was missed.
    timer.left = Math.max(0, timer.left + timer.every);
    if (--timer.times <= 0) timers.delete(timer);
    guard('scheduled call', timer.run);
  }
}
