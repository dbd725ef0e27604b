import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, sep } from 'node:path';

const IMPORT = /^(?:import|export) (?!type )(?:[^'";]*from )?'(\.[^']+)'/gm;

/** What the tables say is told to whoever draws, and so has no say in how he does it. */
const TABLES = `${sep}tables${sep}`;

/** What stands in a file, and what that imports. */
interface Source {
  text: string;
  needs: readonly string[];
}

/** Changes whenever one of the files does, or one that they need. Who asks for many keeps what was read for them. */
export function versionOf(files: readonly string[], known = new Map<string, Source>()): string {
  const version = createHash('sha1');
  const needed = new Set(files);
  // The loop also visits what is added on the way.
  for (const path of needed) {
    const source = known.get(path) ?? read(path);
    known.set(path, source);
    version.update(source.text);
    for (const need of source.needs) needed.add(need);
  }
  return version.digest('hex').slice(0, 16);
}

function read(path: string): Source {
  const text = readFileSync(path, 'utf8');
  const targets = Array.from(text.matchAll(IMPORT), ([, name]) => find(join(dirname(path), name!)));
  return { text, needs: targets.filter((target) => !target.includes(TABLES)) };
}

const find = (path: string): string => ['', '.ts', '.tsx'].map((end) => path + end).find((file) => existsSync(file))!;

/** The file from which another one imports what is called so. */
export function originOf(name: string, importer: string): string {
  const text = readFileSync(importer, 'utf8');
  const [, from] = new RegExp(`^import {[^}]*\\b${name}\\b[^}]*} from '(\\..+)';`, 'm').exec(text) ?? [];
  if (!from) throw new Error(`${importer} doesn't import ${name}`);
  return join(dirname(importer), from);
}
