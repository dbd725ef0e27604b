import { basename, relative } from 'node:path';
import { afterAll, afterEach, expect, vi } from 'vitest';
import { Random } from '../../sandbox/art/draw/random.ts';

// Resets everything before each test file. Test files share a process, as loading PixiJS takes longer than most of
// them.
vi.unstubAllGlobals();
vi.unstubAllEnvs();
// Simulated players talk and act, unless a test file sets this variable.
delete process.env.TESTING;
vi.resetModules();

const { setTimeout: sleep } = globalThis;

// Timers of a test file are stopped at its end. Otherwise late pictures or a running world would disturb the next file.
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
/** Start of the simulated time: a Friday at noon, when all simulated players are awake and the day doesn't end soon. */
const NOON = Date.UTC(2026, 11, 25, 12);
// In tests of a whole world, time stands still until a test moves it on with `vi.advanceTimersByTime` or `pass`. The
// same happens on a busy machine, and on every day.
if (/^(sandbox|e2e)\b/.test(relative(process.cwd(), testPath)))
  vi.useFakeTimers({
    now: NOON,
    toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'],
  });

// All random numbers come from one seed, so that a failure can be repeated.
const seed = process.env.SEED ?? '';
const file = basename(testPath);
const { random } = Math;
Math.random = new Random(`${seed} ${file}`).next;
afterEach(({ task }) => {
  if (task.result?.state === 'fail') console.info(`To see it again: SEED=${seed} npx vitest run ${file}`);
});

/** Seconds after which a check in `vi.waitFor` counts as hanging. */
const HANG_SECONDS = 60;
/** Number of checks without a pause, before `vi.waitFor` sleeps between them. */
const TURNS_WITHOUT_SLEEP = 200;
const { waitFor } = vi;
/** Waits for other threads and for connections. The simulated time doesn't move on meanwhile. */
vi.waitFor = async (check) => {
  const end = process.hrtime()[0] + HANG_SECONDS;
  for (let turn = 0; ; turn++) {
    try {
      return await check();
    } catch (error) {
      if (process.hrtime()[0] > end) throw error;
    }
    await new Promise<void>((wake) => (turn < TURNS_WITHOUT_SLEEP ? setImmediate(wake) : sleep(wake, 5)));
  }
};

// Releases everything that would keep the whole game in memory.
afterAll(() => {
  Object.assign(Math, { random });
  Object.assign(vi, { waitFor });
  if (vi.isFakeTimers()) vi.clearAllTimers();
  vi.useRealTimers();
  timers.forEach(clearTimeout);
  vi.resetAllMocks();
  vi.restoreAllMocks();
});
