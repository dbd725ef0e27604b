import { renameSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { build, type Plugin } from 'vite';
import { gameIcons } from './game-icons.ts';

const ID = 'virtual:client';
const BUNDLE_FILE = resolve('.cache/whole-client.cjs');

/**
 * Provides the whole client as a single function that creates a new client. Tests start one for each player: loading
 * thousands of files each time would take most of a minute, but Node compiles this function only once.
 */
export const bundleClient = (): Plugin => ({
  name: 'bundle-client',
  enforce: 'pre',
  resolveId: (id) => (id === ID ? `\0${ID}` : null),
  async load(id) {
    if (id !== `\0${ID}`) return null;
    const built = await build({
      configFile: false,
      mode: 'test',
      logLevel: 'warn',
      plugins: [gameIcons()],
      oxc: { jsx: { runtime: 'automatic', importSource: '#engine' } },
      build: {
        ssr: true,
        write: false,
        minify: false,
        target: 'es2022',
        rolldownOptions: {
          input: 'src/app/testing/client.ts',
          output: {
            format: 'iife',
            name: 'client',
            codeSplitting: false,
            globals: (name) => `modules['${name}']`,
          },
        },
      },
    });
    const [chunk] = 'output' in built ? built.output : [];
    // Replaces the file in one step, as another process may read it at the same time.
    const draft = `${BUNDLE_FILE}.${process.pid}`;
    writeFileSync(draft, `module.exports = (modules) => {\n${chunk!.code}\nreturn client;\n};`);
    renameSync(draft, BUNDLE_FILE);
    return [
      `import { createRequire } from 'node:module';`,
      ...chunk!.imports.map((name, index) => `import * as module${index} from '${name}';`),
      // If a module has a default export, its fields count as the module's own.
      `const whole = ({ default: own, ...others }) => ({ ...others, ...own });`,
      `const modules = { ${chunk!.imports.map((name, index) => `'${name}': whole(module${index})`).join(', ')} };`,
      `export const { startClient } = createRequire(import.meta.url)(${JSON.stringify(BUNDLE_FILE)})(modules);`,
    ].join('\n');
  },
});
