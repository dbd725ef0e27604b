import { ImageSource } from 'pixi.js';
import { getRenderer } from '../game';

/**
 * Code of a worker that decodes pictures. On the game's own thread, decoding would have to wait several times until a
 * frame is done.
 */
const WORKER_CODE = `onmessage = async ({ data: [id, file] }) => {
  try {
    const picture = await createImageBitmap(file ? new Blob([file]) : new ImageData(1, 1));
    postMessage([id, picture], [picture]);
  } catch (error) {
    postMessage([id, undefined, String(error)]);
  }
}`;

type DecodeAnswer = [id: number, picture?: ImageBitmap, error?: string];

let worker: Worker | undefined;
let lastId = 0;
const pendingAnswers = new Map<number, (...answer: DecodeAnswer) => void>();

function startWorker(): Worker {
  const opened = new Worker(URL.createObjectURL(new Blob([WORKER_CODE])));
  opened.onmessage = ({ data }: MessageEvent<DecodeAnswer>) => {
    pendingAnswers.get(data[0])?.(...data);
    pendingAnswers.delete(data[0]);
  };
  // A strict security policy forbids workers, and reports only this error.
  opened.onerror = () => {
    for (const [id, answer] of pendingAnswers) answer(id);
  };
  return opened;
}

/**
 * Decodes a picture in the worker. Without a file, returns a transparent picture of one pixel, with which `testWorker`
 * tests the device.
 */
async function decodeInWorker(file?: ArrayBuffer): Promise<ImageBitmap> {
  worker ??= startWorker();
  const id = ++lastId;
  worker.postMessage([id, file], file ? [file] : []);
  return new Promise((resolve, reject) => {
    pendingAnswers.set(id, (_, picture, error) => (picture ? resolve(picture) : reject(new Error(error))));
  });
}

let isTested = false;
let isWorkerUsable = false;

/**
 * Tests once whether a worker can decode pictures: some browsers refuse to pass these to the graphics chip, and some
 * security policies forbid workers. Until the result is there, the game's own thread decodes them.
 */
export async function testWorker(): Promise<void> {
  if (isTested) return;
  isTested = true;
  try {
    const picture = await decodeInWorker();
    // The first error may come from an earlier WebGL call.
    isWorkerUsable = canUpload(picture) || canUpload(picture);
  } catch {}
}

function canUpload(picture: ImageBitmap): boolean {
  const { texture, gl } = getRenderer()!;
  const source = new ImageSource({ resource: picture });
  texture.initSource(source);
  const isFine = !gl.getError();
  source.destroy();
  return isFine;
}

/** Decodes a picture file. The file can't be used afterwards, as its memory may have gone to the worker. */
export function decodePicture(file: ArrayBuffer): Promise<ImageBitmap> {
  void testWorker();
  return isWorkerUsable ? decodeInWorker(file) : createImageBitmap(new Blob([file]));
}
