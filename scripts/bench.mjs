/*
 * Measures the game in a browser, prints one line per result and ends with exit code 1 if any
 * result is bad. The start of the game is measured first, then the scenes of the bench page, which
 * run against a sandbox. An optional argument selects scenes by name.
 */
import './lib/node-version.mjs';
import { prepare } from './lib/prepare.mjs';

await prepare();
/**
 * Static imports would be evaluated before prepare() runs, so these modules are loaded dynamically
 * after it.
 */
const { openBrowser, openGame } = await import('../e2e/driver/browser.ts');
const { startSandbox } = await import('../e2e/driver/sandbox.ts');
const { measureStart } = await import('../bench/start.ts');

/** Name of the scene that measures the start of the game. It needs pages and a measurement of its own. */
const START_SCENE = 'start';
const wantedScene = process.argv[2] ?? '';
const browser = await openBrowser();
// Part of the name is enough, and no argument matches too. "sta" measures the start and also runs
// the scenes; only the full "start" skips them.
if (START_SCENE.includes(wantedScene)) {
  for (const { name, words, title, step, town, megabytes, files, isGood } of await measureStart(browser)) {
    const moments = Object.entries({ 'first words': words, title, 'first step': step, town })
      .filter(([, seconds]) => seconds !== undefined)
      .map(([what, seconds]) => `${what} ${seconds.toFixed(1)} s`);
    reportResult(isGood, name, `${moments.join(', ')}, ${megabytes.toFixed(2)} MB in ${files} files`);
  }
}
if (wantedScene !== START_SCENE) await runScenes();
await browser.close();

async function runScenes() {
  const sandbox = await startSandbox();
  const { page } = await openGame(browser, sandbox.url);
  const heap = await page.context().newCDPSession(page);
  // Counts objects that are already collected, so the sum estimates what was allocated, not what
  // is still alive.
  const COLLECTED_OBJECTS = { includeObjectsCollectedByMajorGC: true, includeObjectsCollectedByMinorGC: true };
  await page.exposeFunction('startHeap', () =>
    heap.send('HeapProfiler.startSampling', { samplingInterval: 4096, ...COLLECTED_OBJECTS }),
  );
  await page.exposeFunction('stopHeap', async () => {
    const { profile } = await heap.send('HeapProfiler.stopSampling');
    return profile.samples.reduce((sum, { size }) => sum + size, 0);
  });
  await page.goto(`/bench/?only=${wantedScene}`);
  // The page counts as loaded before all of its modules have run.
  await page.waitForFunction(() => 'results' in window);
  const results = await page.evaluate(() => window.results);
  sandbox.stop();

  for (const { name, ours, bare, ratio, unit = 'ms', limit = Number.POSITIVE_INFINITY, counts } of results) {
    // Without a limit any numeric ratio passes, but a single count above zero still fails the
    // scene.
    const isGood = ratio <= limit && Object.values(counts).every((count) => count === 0);
    const times = `ours ${ours.toFixed(3)} ${unit}, bare ${bare.toFixed(3)} ${unit}, ratio ${ratio.toFixed(2)}`;
    reportResult(isGood, name, times, counts);
  }
}

function reportResult(isGood, name, ...figures) {
  // Sets the code without exiting, so the remaining results are still printed.
  if (!isGood) process.exitCode = 1;
  console.log(isGood ? '✓' : '✗', name.padEnd(20), ...figures);
}
