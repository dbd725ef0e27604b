/*
 * Checks the imports of all TypeScript files in the folders below, prints each fault and sets exit
 * code 1 if there is one.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { checkImports } from './lib/imports.mjs';

const paths = ['proto', 'src', 'sandbox', 'e2e', 'gallery', 'bench']
  .filter((folder) => existsSync(folder))
  .flatMap((folder) =>
    readdirSync(folder, { recursive: true }).map((path) => `${folder}/${path.replaceAll('\\', '/')}`),
  )
  .filter((path) => /\.tsx?$/.test(path));

const files = Object.fromEntries(paths.map((path) => [path, readFileSync(path, 'utf8')]));
// The compiler doesn't report unknown fields in a literal that is spread.
const spreads = paths
  .filter((path) => files[path].includes('...{'))
  .map((path) => `${path} spreads a literal ("...{")`);
const faults = [...checkImports(files), ...spreads];
for (const fault of faults) console.log(fault);
process.exitCode = faults.length ? 1 : 0;
