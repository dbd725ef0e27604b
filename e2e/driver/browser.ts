import { type Browser, chromium } from 'playwright-core';
import { Game } from './game.ts';

/**
 * Pages can clean up their memory and weigh it. Whoever looks on asks who has asked for each file: pages note their lines
 * from the beginning, or they would read all their code again for that.
 */
const JS_FLAGS = '--expose-gc --no-enable-lazy-source-positions';

export const openBrowser = (moreJsFlags = ''): Promise<Browser> =>
  chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [`--js-flags=${JS_FLAGS} ${moreJsFlags}`, '--enable-precise-memory-info'],
  });

/** A phone of its own, with nothing stored on it. */
export async function openGame(browser: Browser, url: string, size = 1, sharpness = 1): Promise<Game> {
  const context = await browser.newContext({
    baseURL: url,
    viewport: { width: 750 * size, height: 1334 * size },
    deviceScaleFactor: sharpness,
    hasTouch: true,
  });
  return new Game(await context.newPage());
}

/** Pixels of a small phone's screen to a pixel of its page. */
const BLUR = 0.2;

/** So many times as long as others it waits for a busy server. */
const PATIENCE = 20;
/** Milliseconds from which on a timer is such a limit. */
const LIMIT = 8000;

/** One with few pixels and half the frames: the processor has next to nothing to draw. */
export async function openSmallGame(browser: Browser, url: string): Promise<Game> {
  const game = await openGame(browser, url, 0.5, BLUR);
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
    [PATIENCE, LIMIT] as const,
  );
  return game;
}

/** Leaves a picture that can be read, also of a small phone. It is of no use for playing then. */
export async function portray({ page }: Game, path: string): Promise<void> {
  await page.setViewportSize({ width: 750 / BLUR, height: 1334 / BLUR });
  // Its texts are drawn anew.
  await page.evaluate(() => new Promise((done) => setTimeout(done, 200)));
  await page.screenshot({ path });
}
