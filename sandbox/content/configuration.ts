import { createHash } from 'node:crypto';
import { strToU8, zipSync } from 'fflate';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { dayOf } from '../game/server/days.ts';
import { loadFolder } from '../load-folder.ts';
import { writeTable } from '../tables/tables.ts';

/**
 * Faults that tests can switch on. `isArchiveLost`: the newest version's archive of the design tables can't be found.
 */
export const simulatedFaults = { isArchiveLost: false };

const VERSION_FILE = 'remote_data/config.ver';
const LOST_VERSION = 'lost';

const fileNamesEntry = (version: string) =>
  [`remote_data/config.${version}.json`, JSON.stringify({ 'config/config': `tables_${version}` })] as const;

type Published = ReadonlyMap<string, string | Uint8Array>;
/**
 * Files of today's version and of the last one, which clients may still request. Times in the tables can change each
 * day.
 */
let published: { day: number; files: Promise<Published>; last?: Promise<Published> } | undefined;

/** Returns a file of `remote_data/`: the version, that version's file names, or the archive of all design tables. */
export async function findConfiguration(path: string): Promise<string | Uint8Array | undefined> {
  const day = dayOf(Date.now());
  if (published?.day !== day) published = { day, files: publish(), last: published?.files };
  const { files, last } = published;
  return simulatedFaults.isArchiveLost && path === VERSION_FILE
    ? LOST_VERSION
    : ((await files).get(path) ?? (await last)?.get(path));
}

/** Cache header of a file. Only the version file changes: all others have the version in their names. */
export const cacheControlOf = (path: string): string =>
  path === VERSION_FILE ? 'no-cache' : 'max-age=31536000, immutable';

async function publish(): Promise<Published> {
  await loadFolder('tables');
  const texts = Object.values(DataFileName).map((name) => [`${name}.txt`, strToU8(writeTable(name))] as const);
  // Not compressed here but in the HTTP answer, which the browser decompresses outside the game's thread.
  const archive = zipSync(Object.fromEntries(texts), { mtime: '2026-01-01', level: 0 });
  const version = createHash('sha1').update(archive).digest('hex').slice(0, 8);
  return new Map<string, string | Uint8Array>([
    [VERSION_FILE, version],
    fileNamesEntry(version),
    fileNamesEntry(LOST_VERSION),
    [`remote_data/config/tables_${version}.bin`, archive],
  ]);
}
