import { renameSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';
import { build, type Plugin } from 'vite';
import { gameIcons } from './game-icons.ts';

const ID = 'virtual:client';
const FILE = resolve('.cache/whole-client.cjs');

/**
 * The whole client as a single function that makes it anew. Tests that play it begin with a new one for each player:
 * thousands of files, one after the other, would take most of their first minute. Node reads this one only once.
 */
export const wholeClient = (): Plugin => ({
  name: 'whole-client',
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
    // Whoever reads it meanwhile sees all of it.
    const draft = `${FILE}.${process.pid}`;
    writeFileSync(draft, `module.exports = (modules) => {\n${chunk!.code}\nreturn client;\n};`);
    renameSync(draft, FILE);
    return [
      `import { createRequire } from 'node:module';`,
      ...chunk!.imports.map((name, index) => `import * as module${index} from '${name}';`),
      // Whatever a module gives by default is taken for the module itself.
      `const whole = ({ default: own, ...others }) => ({ ...others, ...own });`,
      `const modules = { ${chunk!.imports.map((name, index) => `'${name}': whole(module${index})`).join(', ')} };`,
      `export const { startClient } = createRequire(import.meta.url)(${JSON.stringify(FILE)})(modules);`,
    ].join('\n');
  },
});
