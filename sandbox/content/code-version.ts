import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, sep } from 'node:path';

const IMPORT = /^(?:import|export) (?!type )(?:[^'";]*from )?'(\.[^']+)'/gm;

/** What the tables say is told to whoever draws, and so has no say in how he does it. */
const TABLES = `${sep}tables${sep}`;

/** Changes whenever a file does, or one that it needs. */
export function versionOf(file: string): string {
  const version = createHash('sha1');
  const needed = new Set([file]);
  // The loop also visits what is added on the way.
  for (const path of needed) {
    const text = readFileSync(path, 'utf8');
    version.update(text);
    for (const [, name] of text.matchAll(IMPORT)) {
      const target = find(join(dirname(path), name!));
      if (!target.includes(TABLES)) needed.add(target);
    }
  }
  return version.digest('hex').slice(0, 16);
}

const find = (path: string): string => ['', '.ts', '.tsx'].map((end) => path + end).find((file) => existsSync(file))!;

/** The file from which another one imports what is called so. */
export function originOf(name: string, importer: string): string {
  const text = readFileSync(importer, 'utf8');
  const [, from] = new RegExp(`^import {[^}]*\\b${name}\\b[^}]*} from '(\\..+)';`, 'm').exec(text) ?? [];
  if (!from) throw new Error(`${importer} doesn't import ${name}`);
  return join(dirname(importer), from);
}
