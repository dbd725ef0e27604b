import { createCanvas } from '@napi-rs/canvas';
import { RenderGroup } from 'pixi.js';
import { afterEach, beforeAll, beforeEach, expect, vi } from 'vitest';
import { WebSocket } from 'ws';
import { isAllDelivered, watchConnections } from '../../sandbox/game/server/testing/watch-connections.ts';
import type { State } from './state.ts';

/**
 * Plays the whole game without a browser: real clients, real touches and a real sandbox, all on one simulated clock that
 * stands still between the steps of a test. Minutes of the game pass in seconds, and a slow machine changes nothing.
 *
 *     test('players nearby hear what somebody says', async () => {
 *       const ava = await play('account=ava&open=ChatDlg');
 *       const bram = await play('account=bram&open=ChatDlg');
 *       await ava.write('inputMsg', 'Does anybody have bread?');
 *       await ava.tap('btnSend');
 *       await bram.see('Does anybody have bread?');
 *       await pass(120);
 *       expect(bram.state().chat[PRIVATE]).toEqual([]);
 *     });
 *
 * `src/engine/testing/player.ts` and `src/app/testing/client.ts` define the methods of a player. Each player has a new
 * phone, on which nothing is stored. `sandbox/README.md` lists the accounts. Those that begin with `gm`, and Ava, may use
 * GM commands. All tests of a file share one world, so each test uses accounts of its own.
 */

/** Length of a frame in seconds. Test files in which a tap has to be timed exactly set a shorter one. */
export const clock = { frame: 1 / 10 };
const TIMEOUT_SECONDS = 90;
/** Seconds until the server has taken a client into the world that has loaded its map. */
const ENTRY_SECONDS = 0.4;
const MEDIA_FILE = /\.(png|jpg|mp3)$/;

// Dialogs with limited offers, which open by themselves, would cover what a test taps.
process.env.OFFERS = 'none';

type Client = Pick<typeof import('../../src/app/testing/client'), 'startClient'>;
type Phone = Awaited<ReturnType<Client['startClient']>>;

const openPhones = new Set<Phone>();
/** Errors of clients and sandbox. A test fails if any are left at its end, so tests that expect errors remove them. */
export const errors: string[] = [];
/** Downloads, and connections that are being opened. The clock stands still until they are done. */
const pending = new Set<Promise<unknown>>();
let frame: Promise<number> | undefined;

beforeAll(watchConnections);

// Nothing is drawn here: PixiJS would keep everything that has ever moved in memory, waiting for the next frame.
beforeAll(() => {
  const { onChildUpdate, onChildViewUpdate } = RenderGroup.prototype;
  Object.assign(RenderGroup.prototype, { onChildUpdate() {}, onChildViewUpdate() {} });
  return () => Object.assign(RenderGroup.prototype, { onChildUpdate, onChildViewUpdate });
});

beforeAll(async () => {
  const { startServer } = await import('../../sandbox/server.ts');
  const sandbox = await startServer({ port: 0, client: false });
  const origin = `http://localhost:${sandbox.port}`;
  const { fetch } = globalThis;
  const download = async (address: string, options: RequestInit) => {
    const url = new URL(address, origin);
    // Pictures and sounds aren't downloaded, as nobody sees or hears them.
    if (MEDIA_FILE.test(url.pathname)) return new Response('a picture or a sound');
    // Compression would only cost time on the same machine.
    const plainly = { ...options, headers: { 'Accept-Encoding': 'identity' } };
    // A connection that was kept alive may close at that moment: then the request is repeated.
    const answer = await fetch(url, plainly).catch(() => fetch(url, plainly));
    return new Response(await answer.arrayBuffer(), answer);
  };
  const picture = Object.assign(createCanvas(64, 64), { close() {} });
  vi.stubGlobal('fetch', (address: string, options: RequestInit) => {
    const work = download(address, options);
    trackPending(work);
    return work;
  });
  vi.stubGlobal('createImageBitmap', async () => picture);
  vi.stubGlobal('location', { href: `${origin}/`, origin, search: '' });
  vi.stubGlobal('sessionStorage', { getItem: () => null, removeItem() {} });
  vi.stubGlobal('WebSocket', TrackedWebSocket);
  return sandbox.close;
});

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation((...words) => errors.push(words.join(' ')));
});
afterEach(() => {
  for (const phone of openPhones) phone.close();
  openPhones.clear();
  expect(errors.splice(0)).toEqual([]);
});

function trackPending(work: Promise<unknown>): void {
  const done = () => pending.delete(work);
  pending.add(work);
  work.then(done, done);
}

/** WebSocket of the clients. The clock stands still while it connects. */
class TrackedWebSocket extends WebSocket {
  constructor(address: string) {
    super(address);
    trackPending(new Promise((done) => this.once('open', done).once('close', done)));
  }
}

/** Runs the next frame. Players who wait at the same time share it. */
function nextFrame(): Promise<number> {
  frame ??= runFrame().finally(() => {
    frame = undefined;
  });
  return frame;
}

async function runFrame(): Promise<number> {
  do {
    await Promise.allSettled(pending);
    await new Promise(setImmediate);
  } while (pending.size || !isAllDelivered());
  const { frame: seconds } = clock;
  vi.advanceTimersByTime(seconds * 1000);
  for (const phone of openPhones) phone.step(seconds);
  return seconds;
}

/** Moves the time of all players and of the sandbox on. */
export async function pass(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; ) left -= await nextFrame();
}

export type Player = Awaited<ReturnType<typeof play>>;

/**
 * Opens the game on a new phone, with the query of a URL such as `account=ava&open`. With `open` the player stands in
 * the world when this returns. Tests that mock modules of the client pass a `load` that loads it from its source.
 */
export async function play(address: string, load: () => Promise<Client> = () => import('virtual:client')) {
  const query = new URLSearchParams(address);
  vi.resetModules();
  const { startClient } = await load();
  const phone = await startClient(query, nextFrame);
  openPhones.add(phone);
  const player = {
    ...phone,
    state: () => phone.state() as unknown as State,

    /**
     * Waits until the character stands in the world and `answer` returns something for the game's state. Returns that.
     */
    async until<Found>(answer: (state: State) => Found, patience = TIMEOUT_SECONDS) {
      for (let left = patience; ; left -= await nextFrame()) {
        const state = phone.glance() as unknown as State;
        const found = state.player && answer(state);
        if (found) return found as Exclude<Found, false | null | undefined>;
        if (left > 0) continue;
        const { map, player: self, dialogs, fight } = state;
        throw new Error(`It stays like this: ${JSON.stringify({ map, player: self, dialogs, fight })}`);
      }
    },

    /** Closes the game, as if the phone were switched off. */
    close(): void {
      openPhones.delete(phone);
      phone.close();
    },
  };
  if (query.has('open')) {
    await player.until(({ map }) => map.isSharp);
    await pass(ENTRY_SECONDS);
  }
  return player;
}
