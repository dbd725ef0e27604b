import './lib/node-version.mjs';
import { installPackages } from './lib/packages.mjs';

installPackages();
await import('./lib/protocol.mjs');
await import('tsx');
await import('../sandbox/main.ts');
