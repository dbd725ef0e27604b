import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const read = (path: string): string => readFileSync(`node_modules/${path}`, 'utf8').trim();

/** Licences of packages that contain no licence text, or that Vite doesn't see, as only fonts come from them. */
const missingLicences: Readonly<Record<string, () => string>> = {
  'Noto Sans SC (OFL-1.1)': () => read('@fontsource-variable/noto-sans-sc/LICENSE'),
  // The texts of these licences are taken from other packages, or from the comment above the code that they apply to.
  'Apache License 2.0, for @bufbuild/protobuf': () => read('typescript/LICENSE'),
  'BSD-3-Clause, for @bufbuild/protobuf': () =>
    read('@bufbuild/protobuf/dist/esm/wire/varint.js')
      .split(/\n(?!\/\/)/)[0]!
      .replace(/^\/\/ ?/gm, ''),
  'MIT, for yoga-layout': () =>
    read('eventemitter3/LICENSE').replace(/^Copyright.*/m, 'Copyright (c) Meta Platforms, Inc. and affiliates.'),
};

/** Adds the licences that Vite leaves out to the file with all licences. */
export const addMissingLicences = (fileName: string): Plugin => ({
  name: 'licences',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      const file = bundle[fileName];
      if (file?.type !== 'asset') this.error(`Nobody has written ${fileName}.`);
      file.source += Object.entries(missingLicences)
        .map(([name, text]) => `\n## ${name}\n\n${text()}\n`)
        .join('');
    },
  },
});
