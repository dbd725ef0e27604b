import './lib/node-version.mjs';
import { installPackages } from './lib/packages.mjs';

installPackages();
// Vite reads the remaining arguments, such as `--base=/play/`.
process.argv.splice(2, 0, 'build');
await import('../node_modules/vite/bin/vite.js');
