import { type Browser, chromium } from 'playwright-core';
import { Game } from './game.ts';

/** Pages can clean up their memory and weigh it. */
const args = ['--js-flags=--expose-gc', '--enable-precise-memory-info'];

export const openBrowser = (): Promise<Browser> => chromium.launch({ executablePath: process.env.CHROMIUM, args });

/** A phone of its own, with nothing stored on it. */
export async function openGame(browser: Browser, url: string): Promise<Game> {
  const context = await browser.newContext({
    baseURL: url,
    viewport: { width: 750, height: 1334 },
    deviceScaleFactor: 1,
    hasTouch: true,
  });
  return new Game(await context.newPage());
}
