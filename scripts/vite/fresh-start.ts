import { afterAll, vi } from 'vitest';

// Test files share a process, since loading PixiJS takes longer than most of them. Nothing else passes from one to the next.
vi.unstubAllGlobals();
vi.unstubAllEnvs();
// Whoever lives in the sandbox speaks, unless a file wants him quiet.
delete process.env.TESTING;
vi.resetModules();

// Not even what a file no longer waits for, as a picture that comes late or is asked for again.
const { setTimeout } = globalThis;
const timers: NodeJS.Timeout[] = [];
const remember = (...call: Parameters<typeof setTimeout>) => {
  const timer = setTimeout(...call);
  timers.push(timer);
  return timer;
};
globalThis.setTimeout = Object.assign(remember, setTimeout);

afterAll(() => {
  vi.useRealTimers();
  globalThis.setTimeout = setTimeout;
  timers.forEach(clearTimeout);
});
