import { strFromU8, unzipSync } from 'fflate';
import { ArrayUtils } from '../array-utils';
import { type BinaryFile, DownLoadManager } from '../content/down-load-manager';
import { LoaderManager } from '../content/loader-manager';
import { readIntact } from '../content/read-intact';
import { MyLog } from '../my-log';
import { DataFileName } from './data-file-name';
import { sumOf, sumsIn } from './sums';
import { TableStore } from './table-store';

/** What was fetched before the game asked for it, and from where. */
let ahead: { address: string; archive: Promise<Uint8Array> } | undefined;

type Files = Readonly<Record<string, Uint8Array | undefined>>;

const ALL_NAMES = Object.values(DataFileName);
/** So many files are unpacked in one go. */
const BATCH = 64;
/** Milliseconds in which the archive comes even on a poor line. */
const PATIENCE = 60_000;
/** After so many milliseconds of work a frame may be drawn. */
const SLICE = 8;

const fileOf = (name: DataFileName): string => `${name}.txt`;

/** Fetches the archive of all tables and reads it. It can be started anew at any time, also after a failure. */
export async function loadAllConfig(done?: () => void, failed?: () => void): Promise<void> {
  let isCurrent = startOver();
  try {
    await readIntact(takeArchive, (archive) => {
      if (!isCurrent()) return;
      isCurrent = startOver();
      return readTables(archive, isCurrent);
    });
  } catch (error) {
    if (!isCurrent()) return;
    MyLog.error('config load error', error);
    return failed?.();
  }
  if (isCurrent()) done?.();
}

/** Fetches the archive while the player still chooses. What goes wrong is told to whoever needs it. */
export async function fetchAhead(): Promise<void> {
  try {
    DownLoadManager.config_path_map = await DownLoadManager.askAhead();
  } catch {
    return;
  }
  const archive = fetchArchive();
  archive.catch(() => {});
  ahead = { address: addressOfArchive(), archive };
}

async function readTables(archive: Uint8Array, isCurrent: () => boolean): Promise<void> {
  const breathe = makeBreaks();
  const sums = sumsIn(archive);
  let found = 0;
  for (const names of ArrayUtils.splitArrayIntoFixedLength(ALL_NAMES, BATCH)) {
    const files = unpack(archive, names);
    for (const name of names) {
      await breathe();
      if (!isCurrent()) return;
      const file = files[fileOf(name)];
      if (file && sumOf(file) !== sums.get(fileOf(name))) throw new Error(`${name} is damaged`);
      if (acceptFile(name, file)) found++;
    }
  }
  if (!found) throw new Error('an archive without tables');
}

/** Reads tables that ship with the client, one text file each. */
export async function loadTestConfig(done?: () => void): Promise<void> {
  const isCurrent = startOver();
  await Promise.all(ALL_NAMES.map((name) => loadTestTable(name)));
  if (isCurrent()) done?.();
}

let isInitNameData = false;

/** Reads the names for new characters from an archive of their own, once. */
export function loadNameZip(asset?: BinaryFile, done?: () => void): void {
  if (isInitNameData) return;
  isInitNameData = true;
  TableStore.initMap();
  if (!asset) return;
  const names = [DataFileName.UserName1Data, DataFileName.UserName2Data];
  const files = unpack(new Uint8Array(asset.buffer()), names);
  for (const name of names) TableStore.decodeData(name, strFromU8(files[fileOf(name)]!));
  done?.();
}

/** The answer tells whether no other load has been started since. */
function startOver(): () => boolean {
  TableStore.dataTemplateMap = undefined;
  TableStore.handled = 0;
  TableStore.initMap();
  const states = TableStore.dataTemplateMap;
  return () => TableStore.dataTemplateMap === states;
}

const ARCHIVE = 'config/config';
const addressOfArchive = (): string => DownLoadManager.getRemoteUrl(ARCHIVE);

/** There is a newer one if the player has taken his time. */
function takeArchive(cache?: RequestCache): Promise<Uint8Array> {
  const known = ahead?.address === addressOfArchive() ? ahead.archive : undefined;
  ahead = undefined;
  return known?.catch(() => fetchArchive(cache)) ?? fetchArchive(cache);
}

const fetchArchive = (cache?: RequestCache) =>
  new Promise<Uint8Array>((resolve, reject) => {
    void DownLoadManager.downLoad(ARCHIVE, { ext: '.bin', cache, wholeIn: PATIENCE }, (_, file) => {
      if (file) resolve(new Uint8Array(file.buffer()));
      else reject(new Error('no archive'));
    });
  });

function unpack(archive: Uint8Array, names: readonly DataFileName[]): Files {
  const wanted = names.map(fileOf);
  return unzipSync(archive, { filter: ({ name }) => wanted.includes(name) });
}

function acceptFile(name: DataFileName, file?: Uint8Array): boolean {
  if (file) TableStore.accept(name, strFromU8(file));
  else MyLog.error('缺少 config data:', name);
  TableStore.handled++;
  return !!file;
}

/** Waits now and then, so that frames are drawn during a long piece of work. */
function makeBreaks(): () => Promise<void> {
  let end = performance.now() + SLICE;
  return async () => {
    if (performance.now() < end) return;
    await new Promise((resolve) => setTimeout(resolve));
    end = performance.now() + SLICE;
  };
}

function loadTestTable(name: DataFileName): Promise<void> {
  const path = `data/${name}`;
  return new Promise((resolve) => {
    LoaderManager.loadRes(path, (error, text) => {
      if (error) MyLog.error('错误的配置表：', path);
      else if (!text) MyLog.error('配置表为空：', path);
      else TableStore.accept(name, text);
      TableStore.handled++;
      resolve();
    });
  });
}
