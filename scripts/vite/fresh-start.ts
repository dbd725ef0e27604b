import { basename, relative } from 'node:path';
import { afterAll, afterEach, expect, vi } from 'vitest';
import { Random } from '../../sandbox/art/draw/random.ts';

// Test files share a process, since loading PixiJS takes longer than most of them. Nothing else passes from one to the next.
vi.unstubAllGlobals();
vi.unstubAllEnvs();
// Whoever lives in the sandbox speaks, unless a file wants him quiet.
delete process.env.TESTING;
vi.resetModules();

const { setTimeout: sleep } = globalThis;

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

const { testPath = '' } = expect.getState();
/** A Friday at noon: nobody sleeps, and the day doesn't end. */
const NOON = Date.UTC(2026, 11, 25, 12);
// Where a whole world lives, time stands still until a test lets it pass, by `vi.advanceTimersByTime` or what is built on
// that. So the same happens on a busy machine, and on every day.
if (/^(sandbox|e2e)\b/.test(relative(process.cwd(), testPath)))
  vi.useFakeTimers({
    now: NOON,
    toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });

// All chance has one source, so that what went wrong goes wrong again.
const seed = process.env.SEED ?? '';
const file = basename(testPath);
const { random } = Math;
Math.random = new Random(`${seed} ${file}`).next;
afterEach(({ task }) => {
  if (task.result?.state === 'fail') console.info(`To see it again: SEED=${seed} npx vitest run ${file}`);
});

/** Seconds that only a hang takes. */
const FOREVER = 60;
/** So many turns pass before anybody sleeps. */
const AWAKE = 200;
const { waitFor } = vi;
/** Waits for what other threads and connections do. The game's time doesn't pass by that. */
vi.waitFor = async (check) => {
  const end = process.hrtime()[0] + FOREVER;
  for (let turn = 0; ; turn++) {
    try {
      return await check();
    } catch (error) {
      if (process.hrtime()[0] > end) throw error;
    }
    await new Promise<void>((wake) => (turn < AWAKE ? setImmediate(wake) : sleep(wake, 5)));
  }
};

// All of these would keep the whole game in memory.
afterAll(() => {
  Object.assign(Math, { random });
  Object.assign(vi, { waitFor });
  if (vi.isFakeTimers()) vi.clearAllTimers();
  vi.useRealTimers();
  timers.forEach(clearTimeout);
  vi.resetAllMocks();
  vi.restoreAllMocks();
});
