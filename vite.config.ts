/// <reference types="vitest/config" />
import { defineConfig } from 'vite';
import './scripts/lib/protocol.mjs';
import { compiledAhead } from './scripts/vite/compiled-ahead.ts';
import { firstScreen } from './scripts/vite/first-screen.ts';
import { gameIcons } from './scripts/vite/game-icons.ts';
import { headStart } from './scripts/vite/head-start.ts';
import { licences } from './scripts/vite/licences.ts';
import { LongestFirst } from './scripts/vite/longest-first.ts';
import { packed } from './scripts/vite/packed.ts';
import { pages } from './scripts/vite/pages.ts';
import { wholeClient } from './scripts/vite/whole-client.ts';
import { withoutWords } from './scripts/vite/without-words.ts';

/** Of all packages that come with the game: "Credits" in the settings leads there. */
const LICENCES = 'licences.txt';

/** The build that tests play: the one for players, with what helps to look inside. */
const forTests = { outDir: '.cache/client', rolldownOptions: { input: ['index.html', 'gallery/index.html'] } };

export default defineConfig(({ mode }) => ({
  appType: 'mpa',
  // A build runs in any folder.
  base: './',
  plugins: [
    gameIcons(),
    pages(['gallery', 'bench']),
    firstScreen('features'),
    headStart('features'),
    licences(LICENCES),
    mode !== 'testing' && compiledAhead(),
    mode !== 'testing' && packed(),
    wholeClient(),
    withoutWords(),
  ],
  oxc: { jsx: { runtime: 'automatic', importSource: '#engine' } },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 2500,
    license: { fileName: LICENCES },
    ...(mode === 'testing' && forTests),
  },
  server: {
    // An edit must not reload a page that is being tested.
    hmr: !process.env.TESTING,
    // Isolated pages get a clock of 5 µs instead of 100.
    headers: { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' },
  },
  test: {
    isolate: false,
    execArgv: [
      // Whole games come and go there: without a bound their memory would be cleaned up far too late.
      '--max-old-space-size=1200',
      '--max-semi-space-size=32',
      // All cores are busy: helping threads would only take turns with them.
      '--single-threaded-gc',
      // Nobody minds a pause: memory is gone through in one go.
      '--no-incremental-marking',
      // Few of these programs live long enough to be worth a second translation.
      '--interrupt-budget=400000',
    ],
    maxWorkers: '100%',
    globalSetup: mode === 'all' ? 'scripts/vite/get-ready.ts' : [],
    setupFiles: ['scripts/vite/fresh-start.ts', 'src/engine/testing/setup.ts'],
    sequence: { sequencer: LongestFirst },
    silent: 'passed-only',
    // A busy machine is no fault: only what hangs takes so long.
    testTimeout: 600_000,
    hookTimeout: 600_000,
  },
}));
