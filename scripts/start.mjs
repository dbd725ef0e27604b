import './lib/node-version.mjs';
import { installPackages } from './lib/packages.mjs';

installPackages();
// The sandbox starts anew whenever a file changes that it needs, or one that it would load.
process.argv.splice(
  2,
  Number.POSITIVE_INFINITY,
  ...['watch', '--clear-screen=false'],
  ...['--include=sandbox/**/*.ts', '--include=proto/**/*.proto'],
  ...['--exclude=**/*.test.ts', '--exclude=proto/generated/**'],
  'sandbox/main.ts',
);
await import('tsx/cli');
