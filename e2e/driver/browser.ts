import { type Browser, chromium } from 'playwright-core';
import { Game } from './game.ts';

/**
 * Pages can clean up their memory and weigh it. Whoever looks on asks who has asked for each file: pages note their lines
 * from the beginning, or they would read all their code again for that.
 */
const args = ['--js-flags=--expose-gc --no-enable-lazy-source-positions', '--enable-precise-memory-info'];

export const openBrowser = (): Promise<Browser> => chromium.launch({ executablePath: process.env.CHROMIUM, args });

/** A phone of its own, with nothing stored on it. */
export async function openGame(browser: Browser, url: string, size = 1): Promise<Game> {
  const context = await browser.newContext({
    baseURL: url,
    viewport: { width: 750 * size, height: 1334 * size },
    deviceScaleFactor: 1,
    hasTouch: true,
  });
  return new Game(await context.newPage());
}

/** One with half the size and half the frames needs an eighth of the work to draw. It waits longer for a busy server. */
export async function openSmallGame(browser: Browser, url: string): Promise<Game> {
  const game = await openGame(browser, url, 0.5);
  await game.page.addInitScript(() => {
    const next = window.requestAnimationFrame.bind(window);
    window.requestAnimationFrame = (draw) => next(() => next(draw));
    const { timeout } = AbortSignal;
    AbortSignal.timeout = (time) => timeout(time * 20);
  });
  return game;
}
