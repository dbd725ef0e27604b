import { ImageSource } from 'pixi.js';
import { getRenderer } from '../game';

/** Reading a picture takes several turns of the thread in which it is asked for: the game's own has few to give. */
const PROGRAM = `onmessage = async ({ data: [id, file] }) => {
  try {
    const picture = await createImageBitmap(file ? new Blob([file]) : new ImageData(1, 1));
    postMessage([id, picture], [picture]);
  } catch (error) {
    postMessage([id, undefined, String(error)]);
  }
}`;

type Answer = [id: number, picture?: ImageBitmap, error?: string];

let worker: Worker | undefined;
let last = 0;
const waiting = new Map<number, (...answer: Answer) => void>();

function open(): Worker {
  const opened = new Worker(URL.createObjectURL(new Blob([PROGRAM])));
  opened.onmessage = ({ data }: MessageEvent<Answer>) => {
    waiting.get(data[0])?.(...data);
    waiting.delete(data[0]);
  };
  // A strict policy forbids it, and tells only so.
  opened.onerror = () => {
    for (const [id, answer] of waiting) answer(id);
  };
  return opened;
}

/** Without a file it is a tiny picture of nothing. */
async function decodeAside(file?: ArrayBuffer): Promise<ImageBitmap> {
  worker ??= open();
  const id = ++last;
  worker.postMessage([id, file], file ? [file] : []);
  return new Promise((resolve, reject) => {
    waiting.set(id, (_, picture, error) => (picture ? resolve(picture) : reject(new Error(error))));
  });
}

let isAsked = false;
let isAccepted = false;

/**
 * Some browsers refuse to give the graphics chip what another thread has read, and some policies allow no other thread.
 * Nobody waits for the answer: until then the game reads its pictures itself.
 */
export async function tryWorker(): Promise<void> {
  if (isAsked) return;
  isAsked = true;
  try {
    const picture = await decodeAside();
    // The first error may be somebody else's.
    isAccepted = canShow(picture) || canShow(picture);
  } catch {}
}

function canShow(picture: ImageBitmap): boolean {
  const { texture, gl } = getRenderer()!;
  const source = new ImageSource({ resource: picture });
  texture.initSource(source);
  const isFine = !gl.getError();
  source.destroy();
  return isFine;
}

/** Makes a picture of a file, which is gone then. */
export function decode(file: ArrayBuffer): Promise<ImageBitmap> {
  void tryWorker();
  return isAccepted ? decodeAside(file) : createImageBitmap(new Blob([file]));
}
