import type { Run } from '../runs/run.ts';

/**
 * Milliseconds between two losses of time, and seconds that the team loses each time. In all, the team loses a fifth of
 * the time.
 */
const LOSS_INTERVAL_MS = 20_000;
const LOST_SECONDS = 4;

const dueAt = new WeakMap<Run, number>();

/** Rule "hurry": the team's time runs out faster, and players see each loss. */
export function shortenTime(run: Run, now: number): void {
  const due = dueAt.get(run) ?? now + LOSS_INTERVAL_MS;
  dueAt.set(run, due);
  if (now < due || run.isOver) return;
  dueAt.set(run, due + LOSS_INTERVAL_MS);
  run.end -= LOST_SECONDS * 1000;
  run.sendBosses(now, LOST_SECONDS);
}
