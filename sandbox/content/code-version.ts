import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, sep } from 'node:path';

const IMPORT = /^(?:import|export) (?!type )(?:[^'";]*from )?'(\.[^']+)'/gm;

/** Design tables don't count as code of a drawing: it receives what it needs from them in its brief. */
const TABLES_FOLDER = `${sep}tables${sep}`;

/** Text of a source file, and the paths of the files that it imports. */
interface Source {
  text: string;
  needs: readonly string[];
}

/** Hash of source files and all that they import. `known` caches files that were read before. */
export function codeHash(files: readonly string[], known = new Map<string, Source>()): string {
  const version = createHash('sha1');
  const needed = new Set(files);
  // The loop also visits the files that are added in it.
  for (const path of needed) {
    const source = known.get(path) ?? readSource(path);
    known.set(path, source);
    version.update(source.text);
    for (const need of source.needs) needed.add(need);
  }
  return version.digest('hex').slice(0, 16);
}

function readSource(path: string): Source {
  const text = readFileSync(path, 'utf8');
  const targets = Array.from(text.matchAll(IMPORT), ([, name]) => resolveImport(join(dirname(path), name!)));
  return { text, needs: targets.filter((target) => !target.includes(TABLES_FOLDER)) };
}

const resolveImport = (path: string): string =>
  ['', '.ts', '.tsx'].map((end) => path + end).find((file) => existsSync(file))!;

/** Path of the file from which `importer` imports `name`. */
export function importedFile(name: string, importer: string): string {
  const text = readFileSync(importer, 'utf8');
  const [, from] = new RegExp(`^import {[^}]*\\b${name}\\b[^}]*} from '(\\..+)';`, 'm').exec(text) ?? [];
  if (!from) throw new Error(`${importer} doesn't import ${name}`);
  return join(dirname(importer), from);
}
