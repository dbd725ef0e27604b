import { resolve } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Plugin } from 'vite';

/** Code in bytes as it travels: with fonts and pictures the first screen stays below a megabyte. */
const MOST = 850_000;

/** Refuses a build that makes players wait: whatever the first page can need, but for the code that is named, counts. */
export const firstScreen = (later: string): Plugin => ({
  name: 'first-screen',
  generateBundle(_options, bundle) {
    const page = resolve('index.html');
    const start = Object.values(bundle).find((file) => file.type === 'chunk' && file.facadeModuleId === page);
    if (!start) this.error(`Nothing was built from ${page}.`);
    const names = new Set([start.fileName]);
    let size = 0;
    // The loop also visits what is added on the way.
    for (const name of names) {
      const file = bundle[name];
      if (file?.type !== 'chunk' || file.name === later) continue;
      size += gzipSync(file.code).length;
      for (const next of [...file.imports, ...file.dynamicImports]) names.add(next);
    }
    if (size > MOST) this.error(`The first screen needs ${size} bytes of code, and may need ${MOST}.`);
  },
});
