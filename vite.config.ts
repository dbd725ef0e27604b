/// <reference types="vitest/config" />
import { defineConfig } from 'vite';
import './scripts/lib/protocol.mjs';
import { addTrailingSlash } from './scripts/vite/add-trailing-slash.ts';
import { bundleClient } from './scripts/vite/bundle-client.ts';
import { compressTexts } from './scripts/vite/compress-texts.ts';
import { addEagerCompileHint } from './scripts/vite/eager-compile-hint.ts';
import { limitFirstScreen } from './scripts/vite/first-screen.ts';
import { gameIcons } from './scripts/vite/game-icons.ts';
import { addMissingLicences } from './scripts/vite/licences.ts';
import { LongestFirst } from './scripts/vite/longest-first.ts';
import { preloadFirstPage } from './scripts/vite/preload-first-page.ts';
import { removeMessageDescriptions } from './scripts/vite/remove-message-descriptions.ts';

/** File with the licences of all packages in the game. "Credits" in the settings opens it. */
const LICENCES = 'licences.txt';

/** Options for the build that browser tests play: the one for players, with the gallery, and readable. */
const testingBuild = { outDir: '.cache/client', rolldownOptions: { input: ['index.html', 'gallery/index.html'] } };

export default defineConfig(({ mode }) => ({
  appType: 'mpa',
  // Relative URLs, so that a build runs in any folder of a web server.
  base: './',
  plugins: [
    gameIcons(),
    addTrailingSlash(['gallery', 'bench']),
    limitFirstScreen('features'),
    preloadFirstPage('features'),
    addMissingLicences(LICENCES),
    mode !== 'testing' && addEagerCompileHint(),
    mode !== 'testing' && compressTexts(),
    bundleClient(),
    removeMessageDescriptions(),
  ],
  oxc: { jsx: { runtime: 'automatic', importSource: '#engine' } },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 2500,
    license: { fileName: LICENCES },
    ...(mode === 'testing' && testingBuild),
  },
  server: {
    // Edited files must not reload a page during a test.
    hmr: !process.env.TESTING,
    // These headers isolate the page: its clock then has a resolution of 5 µs instead of 100 µs.
    headers: { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' },
  },
  test: {
    isolate: false,
    execArgv: [
      // Tests create and destroy whole games. Without a limit their memory would be released far too late.
      '--max-old-space-size=1200',
      '--max-semi-space-size=32',
      // All cores are busy, so additional threads for garbage collection would only slow them down.
      '--single-threaded-gc',
      // Pauses don't matter in tests, so garbage is collected in one go.
      '--no-incremental-marking',
      // Optimises functions later, as most tests are too short to gain from it.
      '--interrupt-budget=400000',
    ],
    maxWorkers: '100%',
    globalSetup: mode === 'all' ? 'scripts/vite/prepare-tests.ts' : [],
    setupFiles: ['scripts/vite/reset-before-tests.ts', 'src/engine/testing/setup.ts'],
    sequence: { sequencer: LongestFirst },
    silent: 'passed-only',
    // Long enough for a busy machine: only tests that hang take that long.
    testTimeout: 600_000,
    hookTimeout: 600_000,
  },
}));
