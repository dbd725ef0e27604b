import { afterAll, expect, vi } from 'vitest';
import { Random } from '../../sandbox/art/draw/random.ts';

// Test files share a process, since loading PixiJS takes longer than most of them. Nothing else passes from one to the next.
vi.unstubAllGlobals();
vi.unstubAllEnvs();
// Whoever lives in the sandbox speaks, unless a file wants him quiet.
delete process.env.TESTING;
vi.resetModules();

// All chance has one source, so that what went wrong goes wrong again: SEED=3 npx vitest run …
const { random } = Math;
Math.random = new Random(`${process.env.SEED ?? ''} ${expect.getState().testPath?.split(/[/\\]/).pop()}`).next;
afterAll(() => void Object.assign(Math, { random }));

// A busy machine is no fault: a second of a real clock is nothing there.
const { waitFor } = vi;
const MINUTE = 60_000;
vi.waitFor = (check, options = MINUTE) => waitFor(check, options);
afterAll(() => void Object.assign(vi, { waitFor }));

// Not even what a file no longer waits for: a picture that comes late, or a world that would live on.
const timers: NodeJS.Timeout[] = [];
for (const name of ['setTimeout', 'setInterval'] as const) {
  const begin = globalThis[name];
  const remember = (...call: Parameters<typeof begin>) => {
    const timer = begin(...call);
    timers.push(timer);
    return timer;
  };
  vi.stubGlobal(name, Object.assign(remember, begin));
}

// All of these would keep the whole game in memory.
afterAll(() => {
  if (vi.isFakeTimers()) vi.clearAllTimers();
  vi.useRealTimers();
  timers.forEach(clearTimeout);
  vi.resetAllMocks();
  vi.restoreAllMocks();
});
