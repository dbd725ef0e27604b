/** Reading a picture takes several turns of the thread in which it is asked for: the game's own has few to give. */
const PROGRAM = `onmessage = async ({ data: [id, file] }) => {
  try {
    const picture = await createImageBitmap(new Blob([file]));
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
  return opened;
}

/** Makes a picture of a file, which is gone then. */
export function decode(file: ArrayBuffer): Promise<ImageBitmap> {
  if (typeof Worker === 'undefined') return createImageBitmap(new Blob([file]));
  worker ??= open();
  const id = ++last;
  worker.postMessage([id, file], [file]);
  return new Promise((resolve, reject) => {
    waiting.set(id, (_, picture, error) => (picture ? resolve(picture) : reject(new Error(error))));
  });
}
