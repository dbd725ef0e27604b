import type { Browser, BrowserContext, CDPSession, Page } from 'playwright-core';
import { build } from 'vite';
import { openGame } from '../e2e/driver/browser.ts';
import { startSandbox } from '../e2e/driver/sandbox.ts';
import type { State } from '../e2e/driver/state.ts';
import { median } from './median.ts';

const CLIENT = '.cache/start';
/** Few real pixels: the machine may have no graphics card. */
const SIZE = 0.5;
/** A phone four times slower than this machine, on a line of 9 Mbit/s with 60 ms. */
const SLOWNESS = 4;
const BYTES_A_SECOND = 9e6 / 8;
const LINE = { offline: false, latency: 60, downloadThroughput: BYTES_A_SECOND, uploadThroughput: BYTES_A_SECOND };
/** Milliseconds. */
const PATIENCE = 120_000;
/** So many are used, each twice: a single one may meet a busy moment. */
const PHONES = 5;

interface Figures {
  /** Seconds until the first words can be read, and until the hero stands on a sharp map. */
  words: number;
  step: number;
  megabytes: number;
  files: number;
}

export interface Visit extends Figures {
  name: string;
  isGood: boolean;
}

const visits = [
  { name: 'start, first visit', words: 3, step: 7, megabytes: 4 },
  { name: 'start, second visit', words: 3, step: 4, megabytes: 1 },
];

/** From a link to the first step, with the build for players and a shortcut past all choices. */
export async function measureStart(browser: Browser): Promise<Visit[]> {
  await build({ mode: 'bench', logLevel: 'warn', build: { outDir: CLIENT } });
  const sandbox = await startSandbox(CLIENT);
  // What hasn't been drawn yet would count as well.
  const ahead = await openGame(browser, sandbox.url, SIZE);
  await walkIn(ahead.page);
  await ahead.page.context().close();

  const seen: Figures[][] = visits.map(() => []);
  for (let phone = 0; phone < PHONES; phone++) {
    const { page } = await openGame(browser, sandbox.url, SIZE);
    const context = page.context();
    await page.close();
    for (const figures of seen) figures.push(await visit(context));
    await context.close();
  }
  sandbox.stop();
  return visits.map(({ name, ...most }, i) => {
    const of = (what: keyof Figures) => median(seen[i]!.map((figures) => figures[what]));
    const figures = { words: of('words'), step: of('step'), megabytes: of('megabytes'), files: of('files') };
    const { words, step, megabytes } = figures;
    return { name, ...figures, isGood: words <= most.words && step <= most.step && megabytes <= most.megabytes };
  });
}

/** Whoever comes back finds the files on his phone, but no program that still runs. */
async function visit(context: BrowserContext): Promise<Figures> {
  const page = await context.newPage();
  const travelled = weigh(await slowDown(page));
  const moments = await walkIn(page);
  const { bytes, files } = travelled();
  await page.close();
  return { ...moments, megabytes: bytes / 1e6, files };
}

async function slowDown(page: Page): Promise<CDPSession> {
  const phone = await page.context().newCDPSession(page);
  await phone.send('Network.enable');
  await phone.send('Network.emulateNetworkConditions', LINE);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
  return phone;
}

/** The page itself looks at the clock, in seconds since it was asked for. */
async function walkIn(page: Page): Promise<{ words: number; step: number }> {
  await page.goto('/?account=ava&open', { waitUntil: 'commit' });
  const when = async (isReached: () => unknown) => {
    const moment = await page.waitForFunction(isReached, undefined, { polling: 100, timeout: PATIENCE });
    return Number(await moment.jsonValue()) / 1000;
  };
  const words = await when(() => window.game?.texts().length && performance.now());
  const step = await when(() => {
    const { map, player, entities } = window.game!.ask('map', 'player', 'entities') as unknown as State;
    const hero = player && entities.find(({ id }) => id === player.id);
    return map?.isSharp && hero?.isDrawn && performance.now();
  });
  return { words, step };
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
