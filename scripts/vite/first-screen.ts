import { resolve } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Plugin } from 'vite';

/**
 * Maximum size of the code for the first screen in compressed bytes. With fonts and pictures that is less than a
 * megabyte.
 */
const MAX_CODE_BYTES = 850_000;

/**
 * Fails a build whose first screen needs too much code. All code that the first page can load counts, except the chunk
 * `later`.
 */
export const limitFirstScreen = (later: string): Plugin => ({
  name: 'first-screen',
  generateBundle(_options, bundle) {
    const page = resolve('index.html');
    const start = Object.values(bundle).find((file) => file.type === 'chunk' && file.facadeModuleId === page);
    if (!start) this.error(`Nothing was built from ${page}.`);
    const names = new Set([start.fileName]);
    let size = 0;
    // The loop also visits what is added to the set while it runs.
    for (const name of names) {
      const file = bundle[name];
      if (file?.type !== 'chunk' || file.name === later) continue;
      size += gzipSync(file.code).length;
      for (const next of [...file.imports, ...file.dynamicImports]) names.add(next);
    }
    if (size > MAX_CODE_BYTES)
      this.error(`The first screen needs ${size} bytes of code, and may need ${MAX_CODE_BYTES}.`);
  },
});
