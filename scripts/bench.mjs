import './lib/node-version.mjs';
import { prepare } from './lib/prepare.mjs';

await prepare();
const { openBrowser, openGame } = await import('../e2e/driver/browser.ts');
const { startSandbox } = await import('../e2e/driver/sandbox.ts');

const [sandbox, browser] = await Promise.all([startSandbox(), openBrowser()]);
const { page } = await openGame(browser, sandbox.url);
const heap = await page.context().newCDPSession(page);
const ALL = { includeObjectsCollectedByMajorGC: true, includeObjectsCollectedByMinorGC: true };
await page.exposeFunction('startHeap', () =>
  heap.send('HeapProfiler.startSampling', { samplingInterval: 4096, ...ALL }),
);
await page.exposeFunction('stopHeap', async () => {
  const { profile } = await heap.send('HeapProfiler.stopSampling');
  return profile.samples.reduce((sum, { size }) => sum + size, 0);
});
await page.goto(`/bench/?only=${process.argv[2] ?? ''}`);
// The page counts as loaded before all its modules have run.
await page.waitForFunction(() => 'results' in window);
const results = await page.evaluate(() => window.results);
await browser.close();
sandbox.stop();

for (const { name, ours, bare, ratio, unit = 'ms', limit = Number.POSITIVE_INFINITY, counts } of results) {
  const good = ratio <= limit && Object.values(counts).every((count) => count === 0);
  if (!good) process.exitCode = 1;
  const times = `ours ${ours.toFixed(3)} ${unit}, bare ${bare.toFixed(3)} ${unit}, ratio ${ratio.toFixed(2)}`;
  console.log(good ? '✓' : '✗', name.padEnd(20), times, counts);
}
