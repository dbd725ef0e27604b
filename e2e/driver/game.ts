import { isDeepStrictEqual } from 'node:util';
import type { Page } from 'playwright-core';
import type { State } from './state.ts';

/** Milliseconds within which an expectation of a test has to come true, on a busy machine too. */
const TIMEOUT_MS = 200_000;

/** Milliseconds that a drag takes. */
const DRAG_MS = 300;
/** Width that the game is designed for. Distances in tests count in its pixels, however large the phone is. */
const DESIGN_WIDTH = 750;

export interface Point {
  x: number;
  y: number;
}

declare global {
  interface Window {
    isHit?: Promise<boolean>;
  }
}

/**
 * Lets the next touch reach the game only if it hits this node. Returns null, as `#waitUntil` expects when all is well.
 */
function guardNextTouch(what: string): null {
  window.isHit = new Promise((tell) => {
    window.addEventListener(
      'pointerdown',
      (event) => {
        // Reading the positions lays out the nodes again if something has changed.
        const cover = window.game?.covered(what);
        const place = window.game?.find(what);
        const isHit =
          !cover &&
          !!place &&
          Math.abs(event.clientX - place.x - place.width / 2) < place.width / 2 &&
          Math.abs(event.clientY - place.y - place.height / 2) < place.height / 2;
        if (!isHit) event.stopPropagation();
        tell(isHit);
      },
      { capture: true, once: true },
    );
  });
  return null;
}

/** Plays the game in a browser as a player does: by looking at the screen and touching it. */
export class Game {
  /** Errors that the page threw or logged, and that haven't been reported yet. */
  readonly errors: string[] = [];
  readonly #allowedErrors: string[] = [];

  constructor(readonly page: Page) {
    page.setDefaultTimeout(TIMEOUT_MS);
    page.on('pageerror', (error) => this.#recordError(error.stack ?? error.message));
    page.on('console', (message) => {
      if (message.type() === 'error') this.#recordError(`${message.text()} (${message.location().url})`);
    });
  }

  /** Ignores errors that contain these words, for tests that cause them on purpose. */
  allowErrors(words: string): void {
    this.#allowedErrors.push(words);
  }

  async open(path: string): Promise<void> {
    await this.page.goto(path);
    await this.#waitUntil(() => this.page.evaluate(() => (window.game ? null : 'The page has no window.game.')));
  }

  async tap(what: string): Promise<void> {
    await this.#touchNode(what, ({ x, y }) => this.page.touchscreen.tap(x, y));
  }

  /** Taps a point of the stage. */
  async touch({ x, y }: Point): Promise<void> {
    await this.page.touchscreen.tap(x * this.#scale, y * this.#scale);
  }

  /** Drags a node, and keeps the finger down until `happen` is done. */
  async drag(what: string, by: Point, happen?: () => Promise<unknown>): Promise<void> {
    const phone = await this.page.context().newCDPSession(this.page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
      phone.send('Input.dispatchTouchEvent', { type, touchPoints });

    const from = await this.#touchNode(
      what,
      (place) => touch('touchStart', [place]),
      () => touch('touchEnd', []),
    );
    const start = Date.now();
    for (let part = 0; part < 1; ) {
      await this.#nextFrame();
      part = Math.min((Date.now() - start) / DRAG_MS, 1);
      await touch('touchMove', [{ x: from.x + by.x * this.#scale * part, y: from.y + by.y * this.#scale * part }]);
    }
    await happen?.();
    await touch('touchEnd', []);
    await phone.detach();
  }

  /** Types into the field that has the focus. */
  async type(text: string): Promise<void> {
    await this.page.keyboard.type(text);
  }

  /** Waits until a visible text contains this one. */
  async see(text: string): Promise<void> {
    await this.#waitUntil(async () => {
      const texts = await this.texts();
      return texts.some((shown) => shown.includes(text)) ? null : `"${text}" is not among ${JSON.stringify(texts)}.`;
    });
  }

  /** Waits until no visible text contains this one. */
  async gone(text: string): Promise<void> {
    await this.#waitUntil(async () => {
      const shown = (await this.texts()).find((shown) => shown.includes(text));
      return shown === undefined ? null : `"${shown}" is still there.`;
    });
  }

  /**
   * Waits until the character stands in the world and `answer` returns something for the game's state. Returns that.
   */
  async until<Found>(
    answer: (state: State) => Found | Promise<Found>,
    patience = TIMEOUT_MS,
  ): Promise<Exclude<Found, false | null | undefined>> {
    let found: Found | undefined;
    await this.#waitUntil(async () => {
      const state = await this.state();
      found = state.player && (await answer(state));
      const { map, player, dialogs, fight } = state;
      return found ? null : `It stays like this: ${JSON.stringify({ map, player, dialogs, fight })}`;
    }, patience);
    return found as Exclude<Found, false | null | undefined>;
  }

  find = (what: string) => this.page.evaluate((what) => window.game!.find(what), what);
  texts = () => this.page.evaluate(() => window.game!.texts());
  state = () => this.page.evaluate(() => window.game!.state() as unknown as State);

  /** Saves a screenshot once the page no longer changes, or after a second: some pages never rest. */
  async saveScreenshot(path: string): Promise<void> {
    const end = Date.now() + 1000;
    let before: Buffer | undefined;
    let now = await this.page.screenshot({ path });
    while (!before?.equals(now) && Date.now() < end) {
      before = now;
      now = await this.page.screenshot({ path });
    }
  }

  /**
   * Touches a node. If something else has taken its position before the finger arrives, the touch is ignored and
   * repeated.
   */
  async #touchNode(
    what: string,
    touch: (place: Point) => Promise<unknown>,
    miss?: () => Promise<unknown>,
  ): Promise<Point> {
    for (;;) {
      const place = await this.#waitForNode(what);
      await this.#waitUntil(() => this.page.evaluate(guardNextTouch, what));
      await touch(place);
      // If the touch has closed the page, the page can't be asked for the result any more.
      if (await this.page.evaluate(() => window.isHit ?? true).catch(() => true)) return place;
      await miss?.();
    }
  }

  /** Returns the middle of a node, once it stands still and nothing covers it. */
  async #waitForNode(what: string): Promise<Point> {
    const middle = { x: 0, y: 0 };
    await this.#waitUntil(async () => {
      const [before, now, cover] = await this.page.evaluate(async (what) => {
        const before = window.game!.find(what);
        await new Promise(requestAnimationFrame);
        return [before, window.game!.find(what), window.game!.covered(what)] as const;
      }, what);
      if (!now) return `"${what}" is not there.`;
      if (!isDeepStrictEqual(before, now)) return `"${what}" does not stand still.`;
      middle.x = now.x + now.width / 2;
      middle.y = now.y + now.height / 2;
      return cover && `"${what}" is covered by "${cover}".`;
    });
    return middle;
  }

  /**
   * Checks again with every frame until `complaint` returns null. If that takes too long, its text becomes the error.
   */
  async #waitUntil(complaint: () => Promise<string | null>, patience = TIMEOUT_MS): Promise<void> {
    const end = Date.now() + patience;
    for (;;) {
      // While the page reloads, every check fails.
      const why = await complaint().catch((error: Error) => error.message);
      if (!why) return;
      if (this.errors.length) throw new Error(['The page had errors:', ...this.errors.splice(0)].join('\n'));
      if (Date.now() > end) throw new Error(why);
      await this.#nextFrame();
    }
  }

  get #scale(): number {
    return this.page.viewportSize()!.width / DESIGN_WIDTH;
  }

  #recordError(error: string): void {
    if (!this.#allowedErrors.some((words) => error.includes(words))) this.errors.push(error);
  }

  #nextFrame = () => this.page.evaluate(() => new Promise(requestAnimationFrame)).catch(() => {});
}
