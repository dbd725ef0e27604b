import type { Browser, BrowserContext, CDPSession, Page } from 'playwright-core';
import { build } from 'vite';
import { openGame } from '../e2e/driver/browser.ts';
import { Game } from '../e2e/driver/game.ts';
import { startSandbox } from '../e2e/driver/sandbox.ts';
import type { State } from '../e2e/driver/state.ts';
import { median } from './median.ts';

const CLIENT = '.cache/start';
/** Scale of the page. It has few real pixels, as the machine may have no graphics card. */
const PAGE_SCALE = 0.5;
/** Factor by which the simulated phone is slower than this machine. */
const CPU_SLOWDOWN = 4;
/** Milliseconds. */
const TIMEOUT_MS = 240_000;
/** Number of measurements on a good connection. The median counts, as a single one may be disturbed. */
const MEASUREMENTS = 5;

/** Simulates a connection. `bits` are bits per second, `latency` is the time there and back in milliseconds. */
const simulateConnection = (bits: number, latency: number) => ({
  offline: false,
  latency,
  downloadThroughput: bits / 8,
  uploadThroughput: bits / 8,
});
const GOOD_CONNECTION = simulateConnection(9e6, 60);
const TRAIN_CONNECTION = simulateConnection(400e3, 400);
type Connection = typeof GOOD_CONNECTION;

interface Figures {
  /**
   * Seconds until the page shows a text (`words`), until the game shows its title, and until the character stands on
   * its map (`step`).
   */
  words: number;
  title: number;
  step: number;
  /** Seconds from a tap until the town can be used. Only measured on a slow connection. */
  town?: number;
  megabytes: number;
  files: number;
}

export interface Visit extends Figures {
  name: string;
  isGood: boolean;
}

const goodVisits = [
  { name: 'start, first visit', words: 1, title: 3, step: 7, megabytes: 4 },
  { name: 'start, second visit', words: 1, title: 3, step: 4, megabytes: 1 },
];
const onTrain = { name: 'start, on a train', words: 3, title: 12, step: 33, town: 20, megabytes: 4 };

/**
 * Measures the start of the game from the URL to the first step, with the build for players. `open` skips all choices.
 */
export async function measureStart(browser: Browser): Promise<Visit[]> {
  await build({ mode: 'bench', logLevel: 'warn', build: { outDir: CLIENT } });
  const sandbox = await startSandbox(CLIENT);
  // Draws all maps and pictures of the sandbox in advance, as that time would count otherwise.
  const ahead = await openGame(browser, sandbox.url, PAGE_SCALE);
  await measureMoments(ahead.page, GOOD_CONNECTION);
  await enterTown(ahead);
  await ahead.page.context().close();

  const seen: Figures[][] = goodVisits.map(() => []);
  for (let phone = 0; phone < MEASUREMENTS; phone++) {
    const { page } = await openGame(browser, sandbox.url, PAGE_SCALE);
    const context = page.context();
    await page.close();
    for (const figures of seen) figures.push(await measureVisit(context, GOOD_CONNECTION));
    await context.close();
  }
  const { page } = await openGame(browser, sandbox.url, PAGE_SCALE);
  const slow = await measureVisit(page.context(), TRAIN_CONNECTION);
  await page.context().close();
  sandbox.stop();

  const middle = seen.map((all) => {
    const of = (what: 'words' | 'title' | 'step' | 'megabytes' | 'files') => median(all.map((one) => one[what]));
    return { words: of('words'), title: of('title'), step: of('step'), megabytes: of('megabytes'), files: of('files') };
  });
  return [...goodVisits, onTrain].map(({ name, ...most }, i) => {
    const figures: Figures = middle[i] ?? slow;
    const limits = Object.entries(most) as [keyof Figures, number][];
    return { name, ...figures, isGood: limits.every(([what, limit]) => figures[what]! <= limit) };
  });
}

/** Opens the game in a new tab. On a second visit, files are cached, but no program is running any more. */
async function measureVisit(context: BrowserContext, line: Connection): Promise<Figures> {
  const game = new Game(await context.newPage());
  const travelled = countDownloads(await slowDown(game.page, line));
  const moments = await measureMoments(game.page, line);
  const { bytes, files } = travelled();
  const town = line === TRAIN_CONNECTION ? await enterTown(game) : undefined;
  await game.page.close();
  return { ...moments, town, megabytes: bytes / 1e6, files };
}

async function slowDown(page: Page, line: Connection): Promise<CDPSession> {
  const phone = await page.context().newCDPSession(page);
  await phone.send('Network.enable');
  await phone.send('Network.emulateNetworkConditions', line);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
  return phone;
}

/** Returns when the game's first moments happened, in seconds since the page was requested. */
async function measureMoments(page: Page, line: Connection): Promise<{ words: number; title: number; step: number }> {
  await page.goto('/?account=ava&open', { waitUntil: 'commit' });
  const words = await secondsUntil(page, () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime);
  const title = await secondsUntil(page, () => window.game?.texts().length && performance.now());
  // On a slow connection the player can walk before the ground is sharp.
  const step = await secondsUntil(
    page,
    (isPatient) => {
      const { map, player, entities } = window.game!.ask('map', 'player', 'entities') as unknown as State;
      const hero = player && entities.find(({ id }) => id === player.id);
      return (map?.isSharp || !isPatient) && hero?.isDrawn && performance.now();
    },
    line === GOOD_CONNECTION,
  );
  return { words, title, step };
}

/** Opens the town, and returns the seconds until its houses can be tapped. */
async function enterTown(game: Game): Promise<number> {
  await game.tap('City');
  const start = await game.page.evaluate(() => performance.now());
  const end = await secondsUntil(game.page, () => window.game!.texts().includes('Mail') && performance.now());
  return end - start / 1000;
}

async function secondsUntil(page: Page, isReached: (isPatient: boolean) => unknown, isPatient = true): Promise<number> {
  const moment = await page.waitForFunction(isReached, isPatient, { polling: 100, timeout: TIMEOUT_MS });
  return Number(await moment.jsonValue()) / 1000;
}

/** Returns a function that stops counting downloads, and returns their number and size. */
function countDownloads(phone: CDPSession): () => { bytes: number; files: number } {
  const sum = { bytes: 0, files: 0 };
  const add = ({ encodedDataLength }: { encodedDataLength: number }) => {
    sum.bytes += encodedDataLength;
    sum.files++;
  };
  phone.on('Network.loadingFinished', add);
  return () => {
    phone.off('Network.loadingFinished', add);
    return sum;
  };
}
