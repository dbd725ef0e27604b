import './lib/node-version.mjs';
import { installPackages } from './lib/packages.mjs';

installPackages();
// Some systems keep freed memory separately for each thread, and there are about fifty threads.
process.env.MALLOC_ARENA_MAX ??= '2';
// Restarts the sandbox whenever a file changes that it has imported or may import.
process.argv.splice(
  2,
  Number.POSITIVE_INFINITY,
  'watch',
  '--clear-screen=false',
  '--include=sandbox/**/*.ts',
  '--include=proto/**/*.proto',
  // Matches no file, but makes the watcher observe these folders. Otherwise it would lose files that Git has replaced.
  '--include=src/**/-',
  '--exclude=**/*.test.ts',
  '--exclude=proto/generated/**',
  'sandbox/main.ts',
);
await import('tsx/cli');
