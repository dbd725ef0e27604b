import { isDeepStrictEqual } from 'node:util';
import { stage } from '../game';
import { gameInspector } from '../inspector';
import { EditBox } from '../touch/edit-box';
import { FRAME_SECONDS, lift, move, press, runSeconds, tap } from './finger';

/** Seconds of game time in which an expectation of a test has to come true. */
const TIMEOUT_SECONDS = 15;

/**
 * Advances the game by one frame, after everything that has arrived was handled. Returns the seconds of game time that
 * have passed.
 */
type Clock = () => Promise<number>;

let tick: Clock = async () => {
  await new Promise(setImmediate);
  runSeconds(FRAME_SECONDS);
  return FRAME_SECONDS;
};

/** Sets another clock, for tests with several players in one world. */
export function setClock(clock: Clock): void {
  tick = clock;
}

export async function pass(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; ) left -= await tick();
}

/** Lets time pass until `complaint` returns null. If that takes too long, its text becomes the error. */
export async function waitUntil(complaint: () => string | null, patience = TIMEOUT_SECONDS): Promise<void> {
  for (let left = patience; ; left -= await tick()) {
    const why = complaint();
    if (!why) return;
    if (left < 0) throw new Error(why);
  }
}

/** Returns the middle of a node, once it stands still and nothing covers it. */
async function waitForNode(what: string) {
  let place = { x: 0, y: 0, width: 0, height: 0 };
  await waitUntil(() => {
    const now = gameInspector.find(what);
    if (!now) return `"${what}" is not there.`;
    const isStill = isDeepStrictEqual(place, now);
    place = now;
    const cover = gameInspector.covered(what);
    if (!isStill) return `"${what}" does not stand still.`;
    return cover && `"${what}" is covered by "${cover}".`;
  });
  return [place.x + place.width / 2, place.y + place.height / 2] as const;
}

/** Plays as a player does, by looking and touching, but without a browser: hours pass in seconds. */
export const player = {
  async tap(what: string): Promise<void> {
    tap(...(await waitForNode(what)));
  },

  /** Drags a node, and keeps the finger down until `happen` is done. */
  async drag(what: string, { x = 0, y = 0 }, seconds = 0.3, happen?: () => Promise<unknown>): Promise<void> {
    const [left, top] = await waitForNode(what);
    press(left, top);
    for (let part = 0; part < 1; ) {
      part = Math.min(part + (await tick()) / seconds, 1);
      move(left + x * part, top + y * part);
    }
    await happen?.();
    lift(left + x, top + y);
  },

  /** Replaces the text in a field. */
  async write(field: string, text: string): Promise<void> {
    await player.tap(field);
    const box = stage.find(field)!.getComponent(EditBox)!;
    box.enter(text);
    box.blur();
  },

  /** Waits for a text that contains this one, or for a node with that name or path. */
  async see(what: string): Promise<void> {
    await waitUntil(() => {
      const texts = gameInspector.texts();
      const isThere = texts.some((shown) => shown.includes(what)) || gameInspector.find(what);
      return isThere ? null : `"${what}" is not among ${JSON.stringify(texts)}.`;
    });
  },

  /** Waits until no text contains this one, and no node has that name or path. */
  async gone(what: string): Promise<void> {
    await waitUntil(() => {
      const shown = gameInspector.texts().find((shown) => shown.includes(what)) ?? (gameInspector.find(what) && what);
      return shown === null ? null : `"${shown}" is still there.`;
    });
  },
};
