/*
 * Loads the end-to-end run dynamically, so that prepare() finishes first.
 */
import './lib/node-version.mjs';
import { prepare } from './lib/prepare.mjs';

await prepare();
await import('../e2e/run.ts');
