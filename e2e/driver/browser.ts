import { type Browser, chromium } from 'playwright-core';
import { Game } from './game.ts';

/**
 * Flags that let pages collect garbage and measure their memory. Browsers that record requests also look up which line
 * of code has made each one: with eager positions they needn't parse all code again for that.
 */
const JS_FLAGS = '--expose-gc --no-enable-lazy-source-positions';

export const openBrowser = (moreJsFlags = ''): Promise<Browser> =>
  chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [`--js-flags=${JS_FLAGS} ${moreJsFlags}`, '--enable-precise-memory-info'],
  });

/** Opens the game on a new phone, on which nothing is stored. */
export async function openGame(browser: Browser, url: string, size = 1, sharpness = 1): Promise<Game> {
  const context = await browser.newContext({
    baseURL: url,
    viewport: { width: 750 * size, height: 1334 * size },
    deviceScaleFactor: sharpness,
    hasTouch: true,
  });
  return new Game(await context.newPage());
}

/** Device pixels per CSS pixel in `openSmallGame`. */
const SMALL_PIXEL_RATIO = 0.2;

/** Factor by which timeouts are longer in `openSmallGame`, as the server is busy. */
const TIMEOUT_FACTOR = 20;
/** Timers of at least this length in milliseconds are taken for timeouts. */
const MIN_TIMEOUT_MS = 8000;

/** Opens the game with few pixels and half the frames, so that the processor has next to nothing to draw. */
export async function openSmallGame(browser: Browser, url: string): Promise<Game> {
  const game = await openGame(browser, url, 0.5, SMALL_PIXEL_RATIO);
  await game.page.addInitScript(
    ([patience, limit]) => {
      const next = window.requestAnimationFrame.bind(window);
      window.requestAnimationFrame = (draw) => next(() => next(draw));
      const { timeout } = AbortSignal;
      AbortSignal.timeout = (time) => timeout(time * patience);
      const begin = window.setTimeout.bind(window);
      window.setTimeout = ((run: () => void, time = 0) =>
        begin(run, time < limit ? time : time * patience)) as typeof setTimeout;
    },
    [TIMEOUT_FACTOR, MIN_TIMEOUT_MS] as const,
  );
  return game;
}

/** Saves a screenshot in full resolution, also of a small game. The game can't be played on after that. */
export async function saveFullScreenshot({ page }: Game, path: string): Promise<void> {
  await page.setViewportSize({ width: 750 / SMALL_PIXEL_RATIO, height: 1334 / SMALL_PIXEL_RATIO });
  // Texts are drawn again at the new size.
  await page.evaluate(() => new Promise((done) => setTimeout(done, 200)));
  await page.screenshot({ path });
}
