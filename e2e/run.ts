import { readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import type { Browser } from 'playwright-core';
import { build } from 'vite';
import { openBrowser, openSmallGame, portray } from './driver/browser.ts';
import { type Road, roads } from './driver/road.ts';
import { startSandbox } from './driver/sandbox.ts';

/** Phones side by side. The processor draws their pictures. */
const PHONES = availableParallelism();
/** A page that hangs would keep us waiting for ever. */
const LONGEST = 600_000;

for (const file of readdirSync('e2e')) if (file.endsWith('.road.ts')) await import(`./${file}`);
const part = process.argv.slice(2).join(' ');
const waiting = roads.filter(({ name }) => name.includes(part));
if (!waiting.length)
  throw new Error(`No road is called "${part}". There are: ${roads.map(({ name }) => name).join(', ')}.`);

/** Each in a browser of its own: pages of one take turns with their drawing. All cores are busy without helping threads. */
const browsers = Array.from({ length: Math.min(PHONES, waiting.length) }, () => openBrowser('--single-threaded'));
const [sandbox] = await Promise.all([startSandbox('.cache/client'), build({ mode: 'testing', logLevel: 'warn' })]);
await Promise.all(browsers.map(walkOn));
sandbox.stop();

async function walkOn(opening: Promise<Browser>): Promise<void> {
  const browser = await opening;
  for (let road = waiting.shift(); road; road = waiting.shift()) await walk(browser, road);
  await browser.close();
}

/** Leaves a picture of where the road has led. */
async function walk(browser: Browser, { name, walk }: Road): Promise<void> {
  const game = await openSmallGame(browser, sandbox.url);
  const picture = `e2e/shots/${name.replace(/\W+/g, '-')}.png`;
  const start = Date.now();
  try {
    await inTime(walk(game));
    if (game.errors.length) throw new Error('The page had errors.');
    console.log(`✓ ${name} (${Math.round((Date.now() - start) / 1000)} s)`);
  } catch (error) {
    process.exitCode = 1;
    const report = [(error as Error).stack, ...game.errors, `Picture: ${picture}`].join('\n');
    console.log(`✗ ${name}\n${report.replace(/^/gm, '  ')}`);
  }
  await portray(game, picture).catch(() => {});
  await game.page.context().close();
}

function inTime(walk: Promise<void>): Promise<void> {
  return Promise.race([
    walk,
    new Promise<void>((_, reject) => setTimeout(() => reject(new Error('The road took too long.')), LONGEST).unref()),
  ]);
}
