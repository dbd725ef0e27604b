import { isDeepStrictEqual } from 'node:util';
import type { Page } from 'playwright-core';
import type { State } from './state.ts';

/** How long the game may take until something is as a road expects it, on a busy machine too. */
const PATIENCE = 200_000;

/** Milliseconds in which a finger moves. */
const DRAG = 300;
/** The width that the game is designed for. Distances count in its pixels, however large the phone is. */
const DESIGN = 750;

export interface Point {
  x: number;
  y: number;
}

declare global {
  interface Window {
    isHit?: Promise<boolean>;
  }
}

/** Keeps the next touch from the game if it doesn't meet that. There is nothing to complain of. */
function takeAim(what: string): null {
  window.isHit = new Promise((tell) => {
    window.addEventListener(
      'pointerdown',
      (event) => {
        // It lays out anew.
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

/** Plays the game as a player does: by looking and touching. */
export class Game {
  /** Errors that the page threw or logged, and that nobody has been told yet. */
  readonly errors: string[] = [];
  readonly #allowed: string[] = [];

  constructor(readonly page: Page) {
    page.setDefaultTimeout(PATIENCE);
    page.on('pageerror', (error) => this.#note(error.stack ?? error.message));
    page.on('console', (message) => {
      if (message.type() === 'error') this.#note(`${message.text()} (${message.location().url})`);
    });
  }

  /** Errors with these words belong to the road, as when a picture is missing on purpose. */
  allow(words: string): void {
    this.#allowed.push(words);
  }

  async open(path: string): Promise<void> {
    await this.page.goto(path);
    await this.#until(() => this.page.evaluate(() => (window.game ? null : 'The page has no window.game.')));
  }

  async tap(what: string): Promise<void> {
    await this.#hit(what, ({ x, y }) => this.page.touchscreen.tap(x, y));
  }

  /** Touches a place of the stage. */
  async touch({ x, y }: Point): Promise<void> {
    await this.page.touchscreen.tap(x * this.#scale, y * this.#scale);
  }

  /** Puts a finger on it, moves it that far, holds it there until something has happened, and lifts it. */
  async drag(what: string, by: Point, happen?: () => Promise<unknown>): Promise<void> {
    const phone = await this.page.context().newCDPSession(this.page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
      phone.send('Input.dispatchTouchEvent', { type, touchPoints });

    const from = await this.#hit(
      what,
      (place) => touch('touchStart', [place]),
      () => touch('touchEnd', []),
    );
    const start = Date.now();
    for (let part = 0; part < 1; ) {
      await this.#frame();
      part = Math.min((Date.now() - start) / DRAG, 1);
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
    await this.#until(async () => {
      const texts = await this.texts();
      return texts.some((shown) => shown.includes(text)) ? null : `"${text}" is not among ${JSON.stringify(texts)}.`;
    });
  }

  /** Waits until no visible text contains this one. */
  async gone(text: string): Promise<void> {
    await this.#until(async () => {
      const shown = (await this.texts()).find((shown) => shown.includes(text));
      return shown === undefined ? null : `"${shown}" is still there.`;
    });
  }

  /** Asks for the state until the character stands in the world and there is an answer, and gives that. */
  async until<Found>(
    answer: (state: State) => Found | Promise<Found>,
    patience = PATIENCE,
  ): Promise<Exclude<Found, false | null | undefined>> {
    let found: Found | undefined;
    await this.#until(async () => {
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

  /** Saves a picture of the page at rest, or as it is after a second: some pages never rest. */
  async save(path: string): Promise<void> {
    const end = Date.now() + 1000;
    let before: Buffer | undefined;
    let now = await this.page.screenshot({ path });
    while (!before?.equals(now) && Date.now() < end) {
      before = now;
      now = await this.page.screenshot({ path });
    }
  }

  /** Until a finger is there, something else may have taken the place: then it has touched nothing, and tries again. */
  async #hit(what: string, touch: (place: Point) => Promise<unknown>, miss?: () => Promise<unknown>): Promise<Point> {
    for (;;) {
      const place = await this.#reach(what);
      await this.#until(() => this.page.evaluate(takeAim, what));
      await touch(place);
      // A page that the touch has closed can't be asked any more.
      if (await this.page.evaluate(() => window.isHit ?? true).catch(() => true)) return place;
      await miss?.();
    }
  }

  /** The middle of a node, once it stands still and nothing lies over it. */
  async #reach(what: string): Promise<Point> {
    const middle = { x: 0, y: 0 };
    await this.#until(async () => {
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

  /** Asks again with every frame until there is no complaint. */
  async #until(complaint: () => Promise<string | null>, patience = PATIENCE): Promise<void> {
    const end = Date.now() + patience;
    for (;;) {
      // While the page loads anew it can't be asked.
      const why = await complaint().catch((error: Error) => error.message);
      if (!why) return;
      if (this.errors.length) throw new Error(['The page had errors:', ...this.errors.splice(0)].join('\n'));
      if (Date.now() > end) throw new Error(why);
      await this.#frame();
    }
  }

  get #scale(): number {
    return this.page.viewportSize()!.width / DESIGN;
  }

  #note(error: string): void {
    if (!this.#allowed.some((words) => error.includes(words))) this.errors.push(error);
  }

  #frame = () => this.page.evaluate(() => new Promise(requestAnimationFrame)).catch(() => {});
}
