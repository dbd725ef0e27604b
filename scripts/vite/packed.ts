import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';
import type { Plugin } from 'vite';

const TEXT = /\.(html|js|css|json|svg)$/;
const ways = { br: promisify(brotliCompress), gz: promisify(gzip) };

/** Writes `.br` and `.gz` beside each text, for whoever serves the build: it travels in a third of the time. */
export const packed = (): Plugin => ({
  name: 'packed',
  apply: 'build',
  async writeBundle({ dir = '' }, bundle) {
    const texts = Object.values(bundle).filter(({ fileName }) => TEXT.test(fileName));
    await Promise.all(
      texts.flatMap((file) =>
        Object.entries(ways).map(async ([end, pack]) =>
          writeFile(join(dir, `${file.fileName}.${end}`), await pack(file.type === 'chunk' ? file.code : file.source)),
        ),
      ),
    );
  },
});
