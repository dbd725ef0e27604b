import type { Plugin } from 'vite';

/**
 * Comment that makes browsers compile all functions of a file in advance. Only valid at the beginning of a file, and
 * ignored by browsers that don't know it.
 */
const EAGER_COMPILE_HINT = '//# allFunctionsCalledOnLoad\n';

/**
 * Adds the hint to all chunks of a build. Browsers then compile the code in the background while it is downloading.
 * Otherwise the page compiles each function when it is first called, which delayed the start on a slow phone by a
 * second.
 */
export const addEagerCompileHint = (): Plugin => ({
  name: 'eager-compile-hint',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      for (const file of Object.values(bundle)) if (file.type === 'chunk') file.code = EAGER_COMPILE_HINT + file.code;
    },
  },
});
