import type { Plugin } from 'vite';

/** What messages do is for who builds the game: players don't load it. */
export const withoutWords = (): Plugin => ({
  name: 'without-words',
  enforce: 'pre',
  apply: (_config, { command, mode }) => command === 'build' && mode !== 'testing',
  transform: {
    filter: { id: /\/src\/net\/catalogue\.ts$/ },
    handler: (code) => ({ code: code.replace(/^( {2}\d+: \['[^']+', '[^']+'), '[^']+'\],$/gm, '$1],'), map: null }),
  },
});
