import { readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import type { Browser } from 'playwright-core';
import { build } from 'vite';
import { openBrowser, openSmallGame, saveFullScreenshot } from './driver/browser.ts';
import { type Road, roads } from './driver/road.ts';
import { startSandbox } from './driver/sandbox.ts';

/** Number of browsers that run side by side. The processor draws their pictures. */
const BROWSER_COUNT = availableParallelism();
/** Milliseconds after which a test fails, as a page that hangs would never end. */
const TIMEOUT_MS = 600_000;

for (const file of readdirSync('e2e')) if (file.endsWith('.road.ts')) await import(`./${file}`);
const part = process.argv.slice(2).join(' ');
const waiting = roads.filter(({ name }) => name.includes(part));
if (!waiting.length)
  throw new Error(
    `No road (browser test) has a title with "${part}". There are: ${roads.map(({ name }) => name).join(', ')}.`,
  );

/**
 * Each test runs in a browser of its own, as pages of one browser take turns with drawing. They use all cores without
 * additional threads.
 */
const browsers = Array.from({ length: Math.min(BROWSER_COUNT, waiting.length) }, () =>
  openBrowser('--single-threaded'),
);
const [sandbox] = await Promise.all([startSandbox('.cache/client'), build({ mode: 'testing', logLevel: 'warn' })]);
await Promise.all(browsers.map(runRoads));
sandbox.stop();

async function runRoads(opening: Promise<Browser>): Promise<void> {
  const browser = await opening;
  for (let road = waiting.shift(); road; road = waiting.shift()) await runRoad(browser, road);
  await browser.close();
}

/** Runs a test on a new phone, and saves a screenshot of its end. */
async function runRoad(browser: Browser, { name, run }: Road): Promise<void> {
  const game = await openSmallGame(browser, sandbox.url);
  const picture = `e2e/shots/${name.replace(/\W+/g, '-')}.png`;
  const start = Date.now();
  try {
    await withTimeout(run(game));
    if (game.errors.length) throw new Error('The page had errors.');
    console.log(`✓ ${name} (${Math.round((Date.now() - start) / 1000)} s)`);
  } catch (error) {
    process.exitCode = 1;
    const report = [(error as Error).stack, ...game.errors, `Picture: ${picture}`].join('\n');
    console.log(`✗ ${name}\n${report.replace(/^/gm, '  ')}`);
  }
  await saveFullScreenshot(game, picture).catch(() => {});
  await game.page.context().close();
}

function withTimeout(running: Promise<void>): Promise<void> {
  return Promise.race([
    running,
    new Promise<void>((_, reject) =>
      setTimeout(() => reject(new Error('The road took too long.')), TIMEOUT_MS).unref(),
    ),
  ]);
}
