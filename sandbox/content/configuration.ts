import { createHash } from 'node:crypto';
import { strToU8, zipSync } from 'fflate';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { loadFolder } from '../load-folder.ts';
import { writeTable } from '../tables/tables.ts';

/** While this is set, the client doesn't find the archive of the design tables. */
export const trouble = { isArchiveLost: false };

let published: Promise<ReadonlyMap<string, string | Uint8Array>> | undefined;

/** A file of `remote_data/`: the version, that version's file names, or the archive of all design tables. */
export async function findConfiguration(path: string): Promise<string | Uint8Array | undefined> {
  published ??= publish();
  const file = (await published).get(path);
  return trouble.isArchiveLost && file instanceof Uint8Array ? undefined : file;
}

async function publish() {
  await loadFolder('tables');
  const texts = Object.values(DataFileName).map((name) => [`${name}.txt`, strToU8(writeTable(name))] as const);
  const archive = zipSync(Object.fromEntries(texts), { mtime: '2026-01-01' });
  const version = createHash('sha1').update(archive).digest('hex').slice(0, 8);
  return new Map<string, string | Uint8Array>([
    ['remote_data/config.ver', version],
    [`remote_data/config.${version}.json`, JSON.stringify({ 'config/config': `tables_${version}` })],
    [`remote_data/config/tables_${version}.bin`, archive],
  ]);
}
