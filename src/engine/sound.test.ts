/*
 * Runs `Sound` against a fake audio device and served files. A decoded sound is simply the text of
 * its file, which a started source adds to `playing` and a stopped one takes out again, so the
 * tests compare lists of words. Each test builds its own `Sound` on a bare event target in place
 * of the document, and drives it with touches and visibility events.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Sound } from './sound';
import { serveFiles, waitForFiles } from './testing/files';

/** The sounds that play, by the texts in their files. */
let playing: string[];
/**
 * Stays 'none' until `resume` or `suspend` is called, which shows that no context has been used
 * yet.
 */
let state: string;

/**
 * Stands in for gain nodes and buffer sources alike. Only sources are started or stopped, so only
 * they need `options.buffer`.
 */
class FakeNode {
  gain = { value: 1 };
  onended?: () => void;
  constructor(
    _context: unknown,
    readonly options?: { buffer: string },
  ) {}
  connect() {}
  disconnect() {}
  start() {
    playing.push(this.options!.buffer);
  }
  stop() {
    playing = playing.filter((sound) => sound !== this.options!.buffer);
  }
}

class FakeContext {
  decodeAudioData = async (data: ArrayBuffer) => new TextDecoder().decode(data);
  /**
   * An async function runs synchronously up to its first `await`, so `state` has changed as soon
   * as the call returns.
   */
  resume = async () => (state = 'running');
  suspend = async () => (state = 'suspended');
}

const page = () => Object.assign(new EventTarget(), { hidden: false }) as unknown as Document & { hidden: boolean };
const touch = (on: Document) => on.dispatchEvent(new Event('pointerup'));

beforeEach(() => {
  playing = [];
  state = 'none';
  vi.stubGlobal('GainNode', FakeNode);
  vi.stubGlobal('AudioBufferSourceNode', FakeNode);
  vi.stubGlobal('AudioContext', FakeContext);
  serveFiles({ 'town.mp3': 'town', 'cave.mp3': 'cave', 'click.mp3': 'click' });
});

test('the first touch starts the music that was requested last', async () => {
  const host = page();
  const sound = new Sound(host);
  sound.play('click.mp3');
  sound.playMusic('town.mp3');
  sound.playMusic('cave.mp3');
  await waitForFiles();
  // Without a player the click is dropped for good, while the address of the last track is kept
  // for the first touch.
  expect([playing, state]).toEqual([[], 'none']);
  touch(host);
  await waitForFiles();
  expect(playing).toEqual(['cave']);
});

test('a track that comes too late is not played', async () => {
  const host = page();
  const sound = new Sound(host);
  touch(host);
  sound.playMusic('town.mp3');
  sound.playMusic('cave.mp3');
  sound.play('click.mp3');
  await waitForFiles();
  expect(playing.sort()).toEqual(['cave', 'click']);
  sound.playMusic('town.mp3');
  sound.stopMusic();
  await waitForFiles();
  // The click remains because the fake never calls `onended` and `stopMusic` stops only the track.
  expect(playing).toEqual(['click']);
});

test('a hidden page is silent', () => {
  const host = page();
  const sound = new Sound(host);
  touch(host);
  host.hidden = true;
  host.dispatchEvent(new Event('visibilitychange'));
  sound.play('click.mp3');
  expect(state).toBe('suspended');
  host.hidden = false;
  host.dispatchEvent(new Event('visibilitychange'));
  expect(state).toBe('running');
});

test.each([
  ['without a page', undefined],
  ['without a sound device', page()],
])('no error is thrown %s', async (_where, host) => {
  vi.stubGlobal('AudioContext', undefined);
  const sound = new Sound(host);
  if (host) touch(host);
  sound.musicVolume = 0.5;
  sound.playMusic('town.mp3');
  sound.play('click.mp3');
  sound.stopMusic();
  await waitForFiles();
  expect(playing).toEqual([]);
});
