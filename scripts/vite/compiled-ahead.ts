import type { Plugin } from 'vite';

/** Browsers that don't know it pass over it. It counts only before all else. */
const HINT = '//# allFunctionsCalledOnLoad\n';

/**
 * Browsers compile all code while it is still on its way, beside the page. Otherwise the page would do so itself with each
 * function that it first needs: that took a slow phone a second before the first step.
 */
export const compiledAhead = (): Plugin => ({
  name: 'compiled-ahead',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      for (const file of Object.values(bundle)) if (file.type === 'chunk') file.code = HINT + file.code;
    },
  },
});
