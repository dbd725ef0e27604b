import type { Run } from '../runs/run.ts';

/** Every so many milliseconds the clock loses so many seconds, which all can see: a fifth of what has passed. */
const BEAT = 20_000;
const LOSS = 4;

const dueAt = new WeakMap<Run, number>();

export function borrowedTime(run: Run, now: number): void {
  const due = dueAt.get(run) ?? now + BEAT;
  dueAt.set(run, due);
  if (now < due || run.isOver) return;
  dueAt.set(run, due + BEAT);
  run.end -= LOSS * 1000;
  run.tellBosses(now, LOSS);
}
