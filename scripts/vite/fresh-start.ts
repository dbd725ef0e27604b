import { afterAll, vi } from 'vitest';

// Test files share a process, since loading PixiJS takes longer than most of them. Nothing else passes from one to the next.
vi.unstubAllGlobals();
vi.unstubAllEnvs();
// Whoever lives in the sandbox speaks, unless a file wants him quiet.
delete process.env.TESTING;
vi.resetModules();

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
