import { createCanvas, loadImage } from '@napi-rs/canvas';
import { vi } from 'vitest';
// Each model needs this code, which mustn't be the last part to arrive.
import '../skeleton/runtime';

type FileContent = string | Uint8Array;

const pendingReads = new Set<Promise<unknown>>();

function trackRead<T>(work: Promise<T>): Promise<T> {
  const forget = () => pendingReads.delete(work);
  pendingReads.add(work);
  work.then(forget, forget);
  return work;
}

const READ_METHODS = ['arrayBuffer', 'blob', 'json', 'text'] as const;

/** Returns a response whose body takes some time to be read. */
function createResponse(file: FileContent): Response {
  const response = new Response(file as BodyInit);
  for (const name of READ_METHODS) response[name] = () => trackRead(Response.prototype[name].call(response));
  return response;
}

/**
 * Replaces the network by these files. A file may be a promise, and arrives when that resolves. Missing files have the
 * status 404.
 */
export function serveFiles(files: Record<string, FileContent | Promise<FileContent>>) {
  const asked: string[] = [];
  const aborted: string[] = [];
  const answer = async (address: string, signal: AbortSignal): Promise<Response> => {
    asked.push(address);
    const end = new Promise<never>((_resolve, reject) => signal.addEventListener('abort', () => reject(signal.reason)));
    end.catch(() => aborted.push(address));
    const file = await Promise.race([files[address], end]);
    return file === undefined ? new Response(null, { status: 404 }) : createResponse(file);
  };
  const decode = async (blob: Blob) =>
    Object.assign(await loadImage(Buffer.from(await blob.arrayBuffer())), { close() {} });
  vi.stubGlobal('fetch', (address: string, { signal }: { signal: AbortSignal }) => trackRead(answer(address, signal)));
  vi.stubGlobal('createImageBitmap', (blob: Blob) => trackRead(decode(blob)));
  return { asked, aborted };
}

/** Waits until all requested files have been read. */
export async function waitForFiles(): Promise<void> {
  do {
    await Promise.allSettled(pendingReads);
    await new Promise(setImmediate);
  } while (pendingReads.size);
}

export const createPng = (width = 4, height = 4): Uint8Array => createCanvas(width, height).toBuffer('image/png');
