import './lib/node-version.mjs';
import { exec } from 'node:child_process';
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { constants, setPriority } from 'node:os';
import { provideChromium } from './lib/chromium.mjs';
import { installPackages } from './lib/packages.mjs';

const UNIT_TESTS = '.cache/unit-tests.json';
let passed = 0;
let failed = 0;

installPackages();
await import('./lib/protocol.mjs');
rmSync(UNIT_TESTS, { force: true });
await Promise.all([
  check('Format and lint', 'biome ci --colors=off --error-on-warnings .'),
  check('Types', 'tsc --noEmit -p .'),
  check('Directions of imports', 'node scripts/check-imports.mjs'),
  check(
    'Unit tests',
    `vitest run --mode=all --reporter=default --reporter=json --outputFile.json=${UNIT_TESTS}`,
    countUnitTests,
  ),
  // Where that fails, the roads try once more and say why.
  provideChromium().catch(() => {}),
]);
// By themselves: beside all that, some machines have no memory left for them.
await check('Roads in the browser', 'node scripts/e2e.mjs', countRoads);

console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;

/** Runs a command. It counts as one check unless `count` finds more in what it did. */
async function check(name, command, count) {
  const { error, output } = await new Promise((resolve) => {
    const options = { env: { ...process.env, NO_COLOR: '1' }, maxBuffer: Infinity };
    const { pid } = exec(command, options, (error, stdout, stderr) => resolve({ error, output: stdout + stderr }));
    // What is soon over makes room for the tests.
    if (!count) setPriority(pid, constants.priority.PRIORITY_BELOW_NORMAL);
  });
  const { good, bad } = count?.(output) ?? { good: error ? 0 : 1, bad: 0 };
  passed += good;
  failed += bad || (error ? 1 : 0);
  console.log(error ? `✗ ${name}\n${output.trimEnd()}` : `✓ ${name}`);
}

function countUnitTests() {
  if (!existsSync(UNIT_TESTS)) return undefined;
  const { numPassedTests, testResults } = JSON.parse(readFileSync(UNIT_TESTS, 'utf8'));
  // A file that can't be loaded has failed without a test.
  const failures = testResults.map(({ status, assertionResults }) =>
    Math.max(assertionResults.filter((test) => test.status === 'failed').length, status === 'failed' ? 1 : 0),
  );
  return { good: numPassedTests, bad: failures.reduce((sum, count) => sum + count, 0) };
}

function countRoads(output) {
  const starts = output.split('\n').map((line) => line[0]);
  return { good: starts.filter((start) => start === '✓').length, bad: starts.filter((start) => start === '✗').length };
}
