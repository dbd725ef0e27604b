import { createHash } from 'node:crypto';
import { strToU8, zipSync } from 'fflate';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { dayOf } from '../game/server/days.ts';
import { loadFolder } from '../load-folder.ts';
import { writeTable } from '../tables/tables.ts';

/** While this is set, the newest version is one whose archive of the design tables can't be found. */
export const trouble = { isArchiveLost: false };

const VERSION = 'remote_data/config.ver';
const LOST = 'lost';

const namesOf = (version: string) =>
  [`remote_data/config.${version}.json`, JSON.stringify({ 'config/config': `tables_${version}` })] as const;

type Published = ReadonlyMap<string, string | Uint8Array>;
/** With each day some times in the tables may be others. Who was told of the last version still finds it. */
let published: { day: number; files: Promise<Published>; last?: Promise<Published> } | undefined;

/** A file of `remote_data/`: the version, that version's file names, or the archive of all design tables. */
export async function findConfiguration(path: string): Promise<string | Uint8Array | undefined> {
  const day = dayOf(Date.now());
  if (published?.day !== day) published = { day, files: publish(), last: published?.files };
  const { files, last } = published;
  return trouble.isArchiveLost && path === VERSION ? LOST : ((await files).get(path) ?? (await last)?.get(path));
}

/** All but the version itself have it in their names, and so never change. */
export const cachingOf = (path: string): string => (path === VERSION ? 'no-cache' : 'max-age=31536000, immutable');

async function publish(): Promise<Published> {
  await loadFolder('tables');
  const texts = Object.values(DataFileName).map((name) => [`${name}.txt`, strToU8(writeTable(name))] as const);
  // Its texts are packed for the way, all in one: the browser unpacks that beside the game.
  const archive = zipSync(Object.fromEntries(texts), { mtime: '2026-01-01', level: 0 });
  const version = createHash('sha1').update(archive).digest('hex').slice(0, 8);
  return new Map<string, string | Uint8Array>([
    [VERSION, version],
    namesOf(version),
    namesOf(LOST),
    [`remote_data/config/tables_${version}.bin`, archive],
  ]);
}
