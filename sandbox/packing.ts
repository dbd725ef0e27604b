import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** Bytes below which it isn't worth while. */
const LEAST = 1000;

/** At its highest level brotli takes a hundred times as long, and saves a tenth. */
const FAST = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } };
const ways = [
  ['br', (text: string | Uint8Array) => promisify(brotliCompress)(text, FAST)],
  ['gzip', (text: string | Uint8Array) => promisify(gzip)(text)],
] as const;

/** A text as it travels to whoever asks, whom the headers tell so. */
export async function pack(text: string | Uint8Array, { headers }: IncomingMessage, response: ServerResponse) {
  response.setHeader('Vary', 'Accept-Encoding');
  const accepted = String(headers['accept-encoding']);
  const way = text.length < LEAST ? undefined : ways.find(([name]) => accepted.includes(name));
  if (!way) return text;
  const [name, press] = way;
  response.setHeader('Content-Encoding', name);
  return press(text);
}
