import { createCanvas } from '@napi-rs/canvas';
import { RenderGroup } from 'pixi.js';
import { afterEach, beforeAll, beforeEach, expect, vi } from 'vitest';
import { WebSocket } from 'ws';
import { isCalm, tap } from '../../sandbox/game/server/testing/lines.ts';
import type { State } from './state.ts';

/**
 * Plays the whole game without a browser: real clients, real touches and a real sandbox, all by one clock that stands
 * still between the steps of a test. So minutes pass in seconds, and a busy machine is no fault.
 *
 *     test('what somebody says is heard where he stands', async () => {
 *       const ava = await play('account=ava&open=ChatDlg');
 *       const bram = await play('account=bram&open=ChatDlg');
 *       await ava.write('inputMsg', 'Does anybody have bread?');
 *       await ava.tap('btnSend');
 *       await bram.see('Does anybody have bread?');
 *       await pass(120);
 *       expect(bram.state().chat[PRIVATE]).toEqual([]);
 *     });
 *
 * The words are those of `src/engine/testing/player.ts`. Each player has a phone of his own, on which nothing is stored.
 * Accounts stand in `sandbox/README.md`; those that begin with `gm` may give orders, and so may Ava. The world stays the
 * same for all tests of a file, so each takes players of its own.
 */

/** Seconds from one picture to the next. Where a finger has to be quick a file sets less. */
export const clock = { frame: 1 / 10 };
const PATIENCE = 90;
/** Whoever sees the ground says so, and the sandbox takes him into the world with its next step. */
const ARRIVAL = 0.4;
const SEEN_OR_HEARD = /\.(png|jpg|mp3)$/;

// Dialogs that open by themselves would come between.
process.env.OFFERS = 'none';

type Client = Pick<typeof import('../../src/app/testing/client'), 'startClient'>;
type Phone = Awaited<ReturnType<Client['startClient']>>;

const phones = new Set<Phone>();
/** What clients and sandbox complain of. Whoever expects it takes it out. */
export const errors: string[] = [];
/** Time waits for downloads, and for connections that open. */
const underWay = new Set<Promise<unknown>>();
let frame: Promise<number> | undefined;

beforeAll(tap);

// Nobody draws here: PixiJS would remember all that has ever moved, and whatever hangs on it.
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
    // Nobody is there who would.
    if (SEEN_OR_HEARD.test(url.pathname)) return new Response('a picture or a sound');
    // Nothing has to be packed for so short a way.
    const plainly = { ...options, headers: { 'Accept-Encoding': 'identity' } };
    // A connection that was kept may close just then.
    const answer = await fetch(url, plainly).catch(() => fetch(url, plainly));
    return new Response(await answer.arrayBuffer(), answer);
  };
  const picture = Object.assign(createCanvas(64, 64), { close() {} });
  vi.stubGlobal('fetch', (address: string, options: RequestInit) => {
    const work = download(address, options);
    wait(work);
    return work;
  });
  vi.stubGlobal('createImageBitmap', async () => picture);
  vi.stubGlobal('location', { href: `${origin}/`, origin, search: '' });
  vi.stubGlobal('sessionStorage', { getItem: () => null, removeItem() {} });
  vi.stubGlobal('WebSocket', Line);
  return sandbox.close;
});

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation((...words) => errors.push(words.join(' ')));
});
afterEach(() => {
  for (const phone of phones) phone.close();
  phones.clear();
  expect(errors.splice(0)).toEqual([]);
});

function wait(work: Promise<unknown>): void {
  const done = () => underWay.delete(work);
  underWay.add(work);
  work.then(done, done);
}

/** What a client connects with. */
class Line extends WebSocket {
  constructor(address: string) {
    super(address);
    wait(new Promise((done) => this.once('open', done).once('close', done)));
  }
}

/** All who wait at the same time see the same frame. */
function tick(): Promise<number> {
  frame ??= advance().finally(() => {
    frame = undefined;
  });
  return frame;
}

async function advance(): Promise<number> {
  do {
    await Promise.allSettled(underWay);
    await new Promise(setImmediate);
  } while (underWay.size || !isCalm());
  const { frame: seconds } = clock;
  vi.advanceTimersByTime(seconds * 1000);
  for (const phone of phones) phone.step(seconds);
  return seconds;
}

export async function pass(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; ) left -= await tick();
}

export type Player = Awaited<ReturnType<typeof play>>;

/**
 * Opens the game on a new phone, with what would stand in the address of its page. With `open` the player stands in the
 * world then, and it obeys his orders. Whoever has mocked modules of the client loads it from its source.
 */
export async function play(address: string, load: () => Promise<Client> = () => import('virtual:client')) {
  const query = new URLSearchParams(address);
  vi.resetModules();
  const { startClient } = await load();
  const phone = await startClient(query, tick);
  phones.add(phone);
  const player = {
    ...phone,
    state: () => phone.state() as unknown as State,

    /** Asks for the state until the character stands in the world and there is an answer, and gives that. */
    async until<Found>(answer: (state: State) => Found, patience = PATIENCE) {
      for (let left = patience; ; left -= await tick()) {
        const state = phone.glance() as unknown as State;
        const found = state.player && answer(state);
        if (found) return found as Exclude<Found, false | null | undefined>;
        if (left > 0) continue;
        const { map, player: self, dialogs, fight } = state;
        throw new Error(`It stays like this: ${JSON.stringify({ map, player: self, dialogs, fight })}`);
      }
    },

    /** His phone is off. */
    close(): void {
      phones.delete(phone);
      phone.close();
    },
  };
  if (query.has('open')) {
    await player.until(({ map }) => map.isSharp);
    await pass(ARRIVAL);
  }
  return player;
}
