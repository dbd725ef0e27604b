import { build, type Plugin } from 'vite';
import { gameIcons } from './game-icons.ts';

const ID = 'virtual:client';

/**
 * The whole client as a single module. Tests that play it begin anew for each player: thousands of files, one after the
 * other, would take most of their first minute.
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
        rolldownOptions: { input: 'src/app/testing/client.ts', output: { codeSplitting: false } },
      },
    });
    const [chunk] = 'output' in built ? built.output : [];
    // Without a map: one of this size would take a third of a gigabyte.
    return { code: chunk!.code, map: { mappings: '' } };
  },
});
