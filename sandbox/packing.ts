import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** Bytes below which it isn't worth while. */
const LEAST = 1000;

/** Brotli's higher levels take ten times as long, and save a fifth. */
const FAST = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } };
const SMALL = { params: { [constants.BROTLI_PARAM_QUALITY]: 10, [constants.BROTLI_PARAM_LGWIN]: 24 } };

/** What many players ask for. The first one gets it as it is packed in haste, all others as small as it can be. */
const lasting = new WeakMap<Uint8Array, Uint8Array | undefined>();

/** Whoever builds the game starts its server too often for that. */
export function packWell(text: Uint8Array): void {
  if (lasting.has(text) || !process.env.CLIENT) return;
  lasting.set(text, undefined);
  void promisify(brotliCompress)(text, SMALL).then((small) => lasting.set(text, small));
}

const pressWithBrotli = async (text: string | Uint8Array): Promise<Uint8Array> =>
  (typeof text !== 'string' && lasting.get(text)) || promisify(brotliCompress)(text, FAST);

const ways = [
  ['br', pressWithBrotli],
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
