import type { Plugin } from 'vite';

/** Removes the descriptions of messages from a build: only developers need them. */
export const removeMessageDescriptions = (): Plugin => ({
  name: 'remove-message-descriptions',
  enforce: 'pre',
  apply: (_config, { command, mode }) => command === 'build' && mode !== 'testing',
  transform: {
    filter: { id: /\/src\/net\/catalogue\.ts$/ },
    handler: (code) => ({ code: code.replace(/^( {2}\d+: \['[^']+', '[^']+'), '[^']+'\],$/gm, '$1],'), map: null }),
  },
});
