import { strFromU8, unzipSync } from 'fflate';
import { ArrayUtils } from '../array-utils';
import { type BinaryFile, DownLoadManager } from '../content/down-load-manager';
import { LoaderManager } from '../content/loader-manager';
import { readOrRefetch } from '../content/read-or-refetch';
import { MyLog } from '../my-log';
import { crc32, readChecksums } from './checksums';
import { DataFileName } from './data-file-name';
import { TableStore } from './table-store';

/** The archive that was fetched before the game needed it, and its URL. */
let prefetchedArchive: { address: string; archive: Promise<Uint8Array> } | undefined;

type FilesByName = Readonly<Record<string, Uint8Array | undefined>>;

const ALL_TABLE_NAMES = Object.values(DataFileName);
/** Number of files that are unpacked at once. */
const FILES_PER_BATCH = 64;
/** Milliseconds until the download of the archive fails, enough for a bad connection. */
const ARCHIVE_TIMEOUT_MS = 60_000;
/** Milliseconds of work after which a frame may be drawn. */
const MAX_BLOCKING_MS = 8;

const tableFileName = (name: DataFileName): string => `${name}.txt`;

/** Loads the archive with all tables. Can be called again at any time, also after a failure. */
export async function loadAllConfig(done?: () => void, failed?: () => void): Promise<void> {
  let isCurrent = resetTables();
  try {
    await readOrRefetch(getArchive, (archive) => {
      if (!isCurrent()) return;
      isCurrent = resetTables();
      return readTables(archive, isCurrent);
    });
  } catch (error) {
    if (!isCurrent()) return;
    MyLog.error('config load error', error);
    return failed?.();
  }
  if (isCurrent()) done?.();
}

/**
 * Fetches the archive in advance, while the player is still choosing a server or character. Errors are ignored: the
 * archive is then fetched again when it is needed.
 */
export async function prefetchArchive(): Promise<void> {
  try {
    DownLoadManager.config_path_map = await DownLoadManager.prefetchFileNames();
  } catch {
    return;
  }
  const archive = fetchArchive();
  archive.catch(() => {});
  prefetchedArchive = { address: archiveUrl(), archive };
}

async function readTables(archive: Uint8Array, isCurrent: () => boolean): Promise<void> {
  const breathe = createFramePauses();
  const sums = readChecksums(archive);
  let found = 0;
  for (const names of ArrayUtils.splitArrayIntoFixedLength(ALL_TABLE_NAMES, FILES_PER_BATCH)) {
    const files = unzipFiles(archive, names);
    for (const name of names) {
      await breathe();
      if (!isCurrent()) return;
      const file = files[tableFileName(name)];
      if (file && crc32(file) !== sums.get(tableFileName(name))) throw new Error(`${name} is damaged`);
      if (acceptFile(name, file)) found++;
    }
  }
  if (!found) throw new Error('an archive without tables');
}

/** Loads the tables from text files in the client's build, one for each. */
export async function loadTestConfig(done?: () => void): Promise<void> {
  const isCurrent = resetTables();
  await Promise.all(ALL_TABLE_NAMES.map((name) => loadTestTable(name)));
  if (isCurrent()) done?.();
}

let isInitNameData = false;

/** Loads the names for new characters from their own archive. Does nothing when called again. */
export function loadNameZip(asset?: BinaryFile, done?: () => void): void {
  if (isInitNameData) return;
  isInitNameData = true;
  TableStore.initMap();
  if (!asset) return;
  const names = [DataFileName.UserName1Data, DataFileName.UserName2Data];
  const files = unzipFiles(new Uint8Array(asset.buffer()), names);
  for (const name of names) TableStore.decodeData(name, strFromU8(files[tableFileName(name)]!));
  done?.();
}

/** Removes all tables. Returns a function that tells whether no other load has started since. */
function resetTables(): () => boolean {
  TableStore.dataTemplateMap = undefined;
  TableStore.handled = 0;
  TableStore.initMap();
  const states = TableStore.dataTemplateMap;
  return () => TableStore.dataTemplateMap === states;
}

const ARCHIVE_PATH = 'config/config';
const archiveUrl = (): string => DownLoadManager.getRemoteUrl(ARCHIVE_PATH);

/** Returns the archive that was fetched in advance, if its version is still the newest. Otherwise fetches it. */
function getArchive(cache?: RequestCache): Promise<Uint8Array> {
  const known = prefetchedArchive?.address === archiveUrl() ? prefetchedArchive.archive : undefined;
  prefetchedArchive = undefined;
  return known?.catch(() => fetchArchive(cache)) ?? fetchArchive(cache);
}

const fetchArchive = (cache?: RequestCache) =>
  new Promise<Uint8Array>((resolve, reject) => {
    void DownLoadManager.downLoad(ARCHIVE_PATH, { ext: '.bin', cache, wholeIn: ARCHIVE_TIMEOUT_MS }, (_, file) => {
      if (file) resolve(new Uint8Array(file.buffer()));
      else reject(new Error('no archive'));
    });
  });

function unzipFiles(archive: Uint8Array, names: readonly DataFileName[]): FilesByName {
  const wanted = names.map(tableFileName);
  return unzipSync(archive, { filter: ({ name }) => wanted.includes(name) });
}

function acceptFile(name: DataFileName, file?: Uint8Array): boolean {
  if (file) TableStore.addTable(name, strFromU8(file));
  else MyLog.error('缺少 config data:', name);
  TableStore.handled++;
  return !!file;
}

/** Creates a function that waits from time to time, so that frames are drawn during long work. */
function createFramePauses(): () => Promise<void> {
  let end = performance.now() + MAX_BLOCKING_MS;
  return async () => {
    if (performance.now() < end) return;
    await new Promise((resolve) => setTimeout(resolve));
    end = performance.now() + MAX_BLOCKING_MS;
  };
}

function loadTestTable(name: DataFileName): Promise<void> {
  const path = `data/${name}`;
  return new Promise((resolve) => {
    LoaderManager.loadRes(path, (error, text) => {
      if (error) MyLog.error('错误的配置表：', path);
      else if (!text) MyLog.error('配置表为空：', path);
      else TableStore.addTable(name, text);
      TableStore.handled++;
      resolve();
    });
  });
}
