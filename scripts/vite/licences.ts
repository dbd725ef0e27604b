import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const read = (path: string): string => readFileSync(`node_modules/${path}`, 'utf8').trim();

/** Of packages that only name theirs, or that Vite doesn't see since nothing but letters comes from them. */
const missing: Readonly<Record<string, () => string>> = {
  'Noto Sans SC (OFL-1.1)': () => read('@fontsource-variable/noto-sans-sc/LICENSE'),
  // These are written out elsewhere: by other packages, or over the code that they are for.
  'Apache License 2.0, for @bufbuild/protobuf': () => read('typescript/LICENSE'),
  'BSD-3-Clause, for @bufbuild/protobuf': () =>
    read('@bufbuild/protobuf/dist/esm/wire/varint.js')
      .split(/\n(?!\/\/)/)[0]!
      .replace(/^\/\/ ?/gm, ''),
  'MIT, for yoga-layout': () =>
    read('eventemitter3/LICENSE').replace(/^Copyright.*/m, 'Copyright (c) Meta Platforms, Inc. and affiliates.'),
};

/** Adds to the file of licences what Vite leaves out. */
export const licences = (fileName: string): Plugin => ({
  name: 'licences',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      const file = bundle[fileName];
      if (file?.type !== 'asset') this.error(`Nobody has written ${fileName}.`);
      file.source += Object.entries(missing)
        .map(([name, text]) => `\n## ${name}\n\n${text()}\n`)
        .join('');
    },
  },
});
