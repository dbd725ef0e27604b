import type { Browser, BrowserContext, CDPSession, Page } from 'playwright-core';
import { build } from 'vite';
import { openGame } from '../e2e/driver/browser.ts';
import { Game } from '../e2e/driver/game.ts';
import { startSandbox } from '../e2e/driver/sandbox.ts';
import type { State } from '../e2e/driver/state.ts';
import { median } from './median.ts';

const CLIENT = '.cache/start';
/** Few real pixels: the machine may have no graphics card. */
const SIZE = 0.5;
/** A phone four times slower than this machine. */
const SLOWNESS = 4;
/** Milliseconds. */
const PATIENCE = 240_000;
/** So many are used on a good line: a single one may meet a busy moment. */
const PHONES = 5;

/** Bits a second, and milliseconds there and back. */
const lineOf = (bits: number, latency: number) => ({
  offline: false,
  latency,
  downloadThroughput: bits / 8,
  uploadThroughput: bits / 8,
});
const GOOD = lineOf(9e6, 60);
const TRAIN = lineOf(400e3, 400);
type Line = typeof GOOD;

interface Figures {
  /** Seconds until the page says anything, until the game does, and until the hero stands on his map. */
  words: number;
  title: number;
  step: number;
  /** Seconds from a touch until the town can be used. */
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

/** From a link to the first step, with the build for players and a shortcut past all choices. */
export async function measureStart(browser: Browser): Promise<Visit[]> {
  await build({ mode: 'bench', logLevel: 'warn', build: { outDir: CLIENT } });
  const sandbox = await startSandbox(CLIENT);
  // What hasn't been drawn yet would count as well.
  const ahead = await openGame(browser, sandbox.url, SIZE);
  await walkIn(ahead.page, GOOD);
  await enterTown(ahead);
  await ahead.page.context().close();

  const seen: Figures[][] = goodVisits.map(() => []);
  for (let phone = 0; phone < PHONES; phone++) {
    const { page } = await openGame(browser, sandbox.url, SIZE);
    const context = page.context();
    await page.close();
    for (const figures of seen) figures.push(await visit(context, GOOD));
    await context.close();
  }
  const { page } = await openGame(browser, sandbox.url, SIZE);
  const slow = await visit(page.context(), TRAIN);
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

/** Whoever comes back finds the files on his phone, but no program that still runs. */
async function visit(context: BrowserContext, line: Line): Promise<Figures> {
  const game = new Game(await context.newPage());
  const travelled = weigh(await slowDown(game.page, line));
  const moments = await walkIn(game.page, line);
  const { bytes, files } = travelled();
  const town = line === TRAIN ? await enterTown(game) : undefined;
  await game.page.close();
  return { ...moments, town, megabytes: bytes / 1e6, files };
}

async function slowDown(page: Page, line: Line): Promise<CDPSession> {
  const phone = await page.context().newCDPSession(page);
  await phone.send('Network.enable');
  await phone.send('Network.emulateNetworkConditions', line);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
  return phone;
}

/** The page itself looks at the clock, in seconds since it was asked for. */
async function walkIn(page: Page, line: Line): Promise<{ words: number; title: number; step: number }> {
  await page.goto('/?account=ava&open', { waitUntil: 'commit' });
  const words = await when(page, () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime);
  const title = await when(page, () => window.game?.texts().length && performance.now());
  // On a slow line he needn't wait for the sharp ground.
  const step = await when(
    page,
    (isPatient) => {
      const { map, player, entities } = window.game!.ask('map', 'player', 'entities') as unknown as State;
      const hero = player && entities.find(({ id }) => id === player.id);
      return (map?.isSharp || !isPatient) && hero?.isDrawn && performance.now();
    },
    line === GOOD,
  );
  return { words, title, step };
}

/** Until there are houses to touch. */
async function enterTown(game: Game): Promise<number> {
  await game.tap('City');
  const start = await game.page.evaluate(() => performance.now());
  const end = await when(game.page, () => window.game!.texts().includes('Mail') && performance.now());
  return end - start / 1000;
}

async function when(page: Page, isReached: (isPatient: boolean) => unknown, isPatient = true): Promise<number> {
  const moment = await page.waitForFunction(isReached, isPatient, { polling: 100, timeout: PATIENCE });
  return Number(await moment.jsonValue()) / 1000;
}

/** Counts what comes over the line from now on. */
function weigh(phone: CDPSession): () => { bytes: number; files: number } {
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
