import { readdirSync } from 'node:fs';
import { openBrowser, openGame } from './driver/browser.ts';
import { roads } from './driver/road.ts';
import { startSandbox } from './driver/sandbox.ts';

/** More would only slow each other down, where the processor draws the pictures. */
const PHONES = 2;
/** A page that hangs would keep us waiting for ever. */
const LONGEST = 120_000;

for (const file of readdirSync('e2e')) if (file.endsWith('.road.ts')) await import(`./${file}`);
const part = process.argv[2] ?? '';
const waiting = roads.filter(({ name }) => name.includes(part));
if (!waiting.length)
  throw new Error(`No road is called "${part}". There are: ${roads.map(({ name }) => name).join(', ')}.`);

const [sandbox, browser] = await Promise.all([startSandbox(), openBrowser()]);
await Promise.all(Array.from({ length: PHONES }, walkOn));
await browser.close();
sandbox.stop();

async function walkOn(): Promise<void> {
  for (let road = waiting.shift(); road; road = waiting.shift()) {
    const game = await openGame(browser, sandbox.url);
    try {
      await inTime(road.walk(game));
      if (game.errors.length) throw new Error('The page had errors.');
      console.log(`✓ ${road.name}`);
    } catch (error) {
      process.exitCode = 1;
      const picture = await game.shot(`failed-${road.name}`).catch(() => 'none');
      const report = [(error as Error).stack, ...game.errors, `Picture: ${picture}`].join('\n');
      console.log(`✗ ${road.name}\n${report.replace(/^/gm, '  ')}`);
    }
    await game.page.context().close();
  }
}

function inTime(walk: Promise<void>): Promise<void> {
  return Promise.race([
    walk,
    new Promise<void>((_, reject) => setTimeout(() => reject(new Error('The road took too long.')), LONGEST).unref()),
  ]);
}
