import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

/** Smallest size in bytes of a text that is compressed. */
const MIN_COMPRESSED_BYTES = 1000;

/** Brotli options for single answers. Higher levels take ten times as long, and save a fifth. */
const FAST_BROTLI = { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } };
const SMALLEST_BROTLI = { params: { [constants.BROTLI_PARAM_QUALITY]: 10, [constants.BROTLI_PARAM_LGWIN]: 24 } };

/**
 * Texts that many players request, with their smallest compressed form. `undefined` while that is being made: answers
 * are compressed fast until then.
 */
const compressedTexts = new WeakMap<Uint8Array, Uint8Array | undefined>();

/**
 * Compresses a text as small as possible in the background. Skipped without a build of the client: developers restart
 * their server too often for this.
 */
export function compressInBackground(text: Uint8Array): void {
  if (compressedTexts.has(text) || !process.env.CLIENT) return;
  compressedTexts.set(text, undefined);
  void promisify(brotliCompress)(text, SMALLEST_BROTLI).then((small) => compressedTexts.set(text, small));
}

const compressWithBrotli = async (text: string | Uint8Array): Promise<Uint8Array> =>
  (typeof text !== 'string' && compressedTexts.get(text)) || promisify(brotliCompress)(text, FAST_BROTLI);

const encodings = [
  ['br', compressWithBrotli],
  ['gzip', (text: string | Uint8Array) => promisify(gzip)(text)],
] as const;

/** Compresses a text with an encoding that the client accepts, and sets the headers of the answer. */
export async function compress(text: string | Uint8Array, { headers }: IncomingMessage, response: ServerResponse) {
  response.setHeader('Vary', 'Accept-Encoding');
  const accepted = String(headers['accept-encoding']);
  const way = text.length < MIN_COMPRESSED_BYTES ? undefined : encodings.find(([name]) => accepted.includes(name));
  if (!way) return text;
  const [name, press] = way;
  response.setHeader('Content-Encoding', name);
  return press(text);
}
