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
  // If that fails, the browser tests try again and print the reason.
  provideChromium().catch(() => {}),
]);
// The browser tests run alone, as some machines don't have enough memory for them beside the other checks.
await check('Browser tests', 'node scripts/e2e.mjs', countRoads);

console.log(`${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;

/** Runs a command. It counts as one check, unless `count` finds the number of checks in its output. */
async function check(name, command, count) {
  const { error, output } = await new Promise((resolve) => {
    const options = { env: { ...process.env, NO_COLOR: '1' }, maxBuffer: Infinity };
    const { pid } = exec(command, options, (error, stdout, stderr) => resolve({ error, output: stdout + stderr }));
    // Short checks get a low priority, so that the tests are done sooner.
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
  // A test file that can't be loaded has failed, though it reports no test.
  const failures = testResults.map(({ status, assertionResults }) =>
    Math.max(assertionResults.filter((test) => test.status === 'failed').length, status === 'failed' ? 1 : 0),
  );
  return { good: numPassedTests, bad: failures.reduce((sum, count) => sum + count, 0) };
}

function countRoads(output) {
  const starts = output.split('\n').map((line) => line[0]);
  return { good: starts.filter((start) => start === '✓').length, bad: starts.filter((start) => start === '✗').length };
}
