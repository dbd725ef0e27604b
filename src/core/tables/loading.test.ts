/*
 * Loads tables through a simulated content network. The stub of `fetch` answers from `files`, or
 * from `kept` where a test has put a cached copy, and notes each address in `asked`. The callbacks
 * note in `told` how each step ended. Tests change the files between steps, then compare these two
 * lists and the rows that can be read.
 */
import { strToU8, zipSync } from 'fflate';
import { beforeEach, expect, it, vi } from 'vitest';
import { DownLoadManager } from '../content/down-load-manager';
import { MyLog } from '../my-log';
import { services } from '../services';
import { ConfigManager } from './config-manager';
import { DataFileName } from './data-file-name';
import { prefetchArchive } from './loading';
import { TableStore } from './table-store';

const archive = zipSync({
  'NpcData.txt': strToU8('id`name\r\nstring`string\r\n1`Zoë\r\n'),
  'UserName1Data.txt': strToU8('firstName`man\r\nstring`string\r\nCa`ric\r\n'),
});

/** Files on the content network, by the end of their URL, and those that the browser has cached. */
let files: Record<string, string | Uint8Array<ArrayBuffer>>;
let kept: typeof files;
let asked: string[];
let told: string[];
/**
 * Makes a callback that adds the given word to `told`, so that one list shows which callbacks ran
 * and in which order.
 */
const tell = (what: string) => () => void told.push(what);

beforeEach(() => {
  // Each file leads to the next: "v7" selects config.v7.json, whose entry "abc" gives the name of
  // the archive.
  files = {
    'config.ver': 'v7',
    'config.v7.json': JSON.stringify({ 'config/config': 'abc' }),
    'config/abc.bin': new Uint8Array(archive),
  };
  kept = {};
  asked = [];
  told = [];
  vi.stubGlobal('fetch', async (address: string, { cache }: RequestInit) => {
    asked.push(address);
    // The query is cut off, because the request for config.ver carries a changing number there.
    const name = Object.keys(files).find((file) => address.split('?')[0] === `/cdn/remote_data/${file}`);
    if (!name) return new Response('', { status: 404 });
    // A cached copy is served unless the request asks for a reload, so a damaged one can only be
    // passed over by a second request with that option.
    return new Response((cache !== 'reload' && kept[name]) || files[name]);
  });
  vi.spyOn(MyLog, 'log').mockReturnValue();
  vi.spyOn(MyLog, 'error').mockReturnValue();
  // Without a version from the server, the newest one has to be requested. Clearing the list of
  // names as well keeps a test from using that of the one before.
  services.platform.bunderVer = '';
  DownLoadManager.config_path_map = undefined;
  DownLoadManager.init();
});

const loadNames = () => DownLoadManager.initRemoteConfig(tell('names'), tell('no names'));
const loadTables = () => ConfigManager.loadAllConfig(tell('tables'), tell('no tables'));

async function load(): Promise<void> {
  // The names come first, since the address of the archive is taken from them.
  await loadNames();
  await loadTables();
}

it('loads the tables of the newest version', async () => {
  await load();
  expect(told).toEqual(['names', 'tables']);
  expect(asked[0]).toMatch(/config\.ver\?v=0\.\d+$/);
  expect(ConfigManager.getData(DataFileName.Npc, '1')).toEqual({ id: '1', name: 'Zoë' });
  // Task isn't in the archive. It still counts as handled, so loading is complete without it.
  expect([ConfigManager.loadComp, ConfigManager.getAllData(DataFileName.Task)]).toEqual([true, undefined]);
});

it.each([
  ['is used immediately', 1, 'abc', ['abc']],
  ['is used later, if it is still the newest', 60, 'abc', ['abc']],
  ['isn’t used if there is a newer one', 60, 'def', ['abc', 'def']],
])('an archive that was fetched in advance %s', async (_, seconds, newest, archives) => {
  // The clock is set by hand, so that the age of the fetched archive is exactly 1 or 60 seconds.
  const now = vi.spyOn(performance, 'now').mockReturnValue(0);
  await prefetchArchive();
  now.mockReturnValue(seconds * 1000);
  // Replaced after the fetch in advance. With "def" the archive "abc" is outdated, so both get
  // downloaded.
  files['config.v7.json'] = JSON.stringify({ 'config/config': newest });
  files['config/def.bin'] = new Uint8Array(archive);
  await load();
  expect(told).toEqual(['names', 'tables']);
  expect(asked.filter((address) => address.endsWith('.bin'))).toEqual(
    archives.map((name) => `/cdn/remote_data/config/${name}.bin`),
  );
  // The limit of 30 only tells the test's 1 and 60 seconds apart. After 60 seconds the version is
  // requested again.
  expect(asked.filter((address) => address.includes('.ver'))).toHaveLength(seconds > 30 ? 2 : 1);
  now.mockRestore();
});

it('doesn’t request the newest version if the server has chosen one', async () => {
  services.platform.bunderVer = 'v7';
  await load();
  expect(asked).toEqual(['/cdn/remote_data/config.v7.json', '/cdn/remote_data/config/abc.bin']);
});

it.each([
  ['config.ver', loadNames, ['no names', 'names']],
  ['config.v7.json', loadNames, ['no names', 'names']],
  ['config/abc.bin', loadTables, ['names', 'no tables', 'tables']],
])('reports that %s is missing, and can be called again', async (file, step, reports) => {
  const content = files[file]!;
  delete files[file];
  // Loading the tables needs the names, so their success is the first report in the third case.
  if (step === loadTables) await loadNames();
  await step();
  files[file] = content;
  await step();
  expect(told).toEqual(reports);
});

/**
 * The list of files is at the end of a zip archive, so the first 90 bytes lack it.
 */
const cut = new Uint8Array(archive.slice(0, 90));
/** An archive with one wrong letter. It can be unpacked without an error. */
const wrong = zipSync({ 'NpcData.txt': strToU8('id`name\r\nstring`string\r\n1`Zoë\r\n') }, { level: 0 });
// Level 0 stores the text uncompressed, so "Z" can be replaced by "Y". The checksum in the archive
// still belongs to the correct letter and reveals the change.
wrong[wrong.indexOf(0x5a)] = 0x59;
const foreign = new Uint8Array(zipSync({ 'readme.txt': strToU8('nothing') }));

it.each([
  ['an archive that was cut', 'config/abc.bin', cut],
  ['an archive with a wrong letter', 'config/abc.bin', new Uint8Array(wrong)],
  ['an archive without a table', 'config/abc.bin', foreign],
  ['a list of names that was cut', 'config.v7.json', '{"config/con'],
  ['a list of names that is none', 'config.v7.json', 'null'],
])('downloads a file again if the browser has cached %s', async (_what, file, damaged) => {
  // Only the cached copy is damaged; the file on the network stays intact. The load must succeed
  // without reporting a failure first.
  kept[file] = damaged;
  await load();
  expect([told, ConfigManager.getData(DataFileName.Npc, '1')?.name]).toEqual([['names', 'tables'], 'Zoë']);
});

it('treats an archive that is damaged on the server like a missing one', async () => {
  // Here a reload gets the same damaged bytes, so a failure is reported.
  files['config/abc.bin'] = cut;
  await load();
  expect(told).toEqual(['names', 'no tables']);
});

it('calls back only for the latest load', async () => {
  await DownLoadManager.initRemoteConfig(() => {});
  // Both loads start before either has ended. The first one must then stay silent.
  await Promise.all([ConfigManager.loadAllConfig(tell('first')), ConfigManager.loadAllConfig(tell('second'))]);
  expect(told).toEqual(['second']);
});

it('parses the names for new characters once, on their first use', async () => {
  await load();
  // The spy is set after loading, so it counts only the decoding that the first use of the names
  // causes. The second query must find the table already decoded.
  const decode = vi.spyOn(TableStore, 'decodeData');
  const names = [1, 2].map(() => ConfigManager.getData(DataFileName.UserName1Data, 'Ca'));
  expect(names).toEqual([{ firstName: 'Ca', man: 'ric' }, names[0]]);
  expect(decode).toHaveBeenCalledOnce();
});
