import './lib/node-version.mjs';
import { installPackages } from './lib/packages.mjs';

installPackages();
// Some systems keep memory that is free again for each thread by itself, and there are fifty.
process.env.MALLOC_ARENA_MAX ??= '2';
// The sandbox starts anew whenever a file changes that it needs, or one that it would load.
process.argv.splice(
  2,
  Number.POSITIVE_INFINITY,
  'watch',
  '--clear-screen=false',
  '--include=sandbox/**/*.ts',
  '--include=proto/**/*.proto',
  // No file has that name, but the folders are watched: what Git has replaced there would be lost from sight.
  '--include=src/**/-',
  '--exclude=**/*.test.ts',
  '--exclude=proto/generated/**',
  'sandbox/main.ts',
);
await import('tsx/cli');
