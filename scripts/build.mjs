import './lib/node-version.mjs';
import { installPackages } from './lib/packages.mjs';

installPackages();
const { build } = await import('vite');
await build();
