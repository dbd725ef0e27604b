/*
 * Tests the whole update, from the address check to the activation of the new folder, with real
 * hashes and signatures, but with the server and the device's folders kept in memory. Manifests
 * are signed with a key pair made for the run, whose public half goes into the build settings.
 * `update` runs one check against a set of served files, and the tests then compare the requested
 * files, the reported events, the folders and the active version.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { serveFiles } from '../../engine/testing/files';
import type { Bytes, ProgramFiles } from '../hosts/host';
import { build } from '../hosts/hosts';
import { imitations } from '../hosts/imitations';
import { PlatformManager } from '../platform/platform-manager';
import { HotUpdate } from './hot-update';
import { bytesToText, downloadText } from './install-version';
import { MANIFEST_FILE_NAME, versionFolder } from './manifest';

const SOURCE = 'https://cdn.test/tolmare/';
const CURVE = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
const toBytes = (text: string): Bytes => new TextEncoder().encode(text);
const base64 = (bytes: ArrayBuffer) => Buffer.from(bytes).toString('base64');

type Program = Record<string, string>;
const oldProgram: Program = Object.fromEntries(Array.from({ length: 200 }, (_, i) => [`pages/${i}.js`, `page ${i}`]));
/**
 * The two changed files have 10 and 7 letters, which gives the total of 17 bytes in the progress
 * test.
 */
const newProgram: Program = { ...oldProgram, 'pages/7.js': 'a new page', 'pages/8.js': 'another' };

const ours = await crypto.subtle.generateKey(CURVE, true, ['sign', 'verify']);
const updateKey = base64(await crypto.subtle.exportKey('spki', ours.publicKey));
const foreign = await crypto.subtle.generateKey(CURVE, true, ['sign', 'verify']);

/**
 * The payload is signed as text and stored as that same text, since the signature covers its exact
 * bytes. `size` can use the length of the text because the test files are ASCII, with one byte per
 * letter.
 */
async function writeManifest(version: string, program: Program, { privateKey } = ours): Promise<string> {
  const marks = Object.entries(program).map(async ([path, text]) => {
    const sha256 = Buffer.from(await crypto.subtle.digest('SHA-256', toBytes(text))).toString('hex');
    return [path, { size: text.length, sha256 }];
  });
  const payload = JSON.stringify({ version, files: Object.fromEntries(await Promise.all(marks)) });
  return JSON.stringify({ payload, signature: base64(await crypto.subtle.sign(CURVE, privateKey, toBytes(payload))) });
}

/** Files of a published version on the server, by their address. */
const publish = async (version: string, program: Program, key = ours): Promise<Program> => ({
  [SOURCE + MANIFEST_FILE_NAME]: await writeManifest(version, program, key),
  ...Object.fromEntries(Object.entries(program).map(([path, text]) => [SOURCE + path, text])),
});

const installed = await writeManifest('1.0.0', oldProgram);
const online = await publish('1.1.0', newProgram);
const folder = await versionFolder(online[SOURCE + MANIFEST_FILE_NAME]!);

/** Folders of an app that runs version 1.0.0. */
let folders: Record<string, Record<string, string>>;
let active: string;
/**
 * Imitates the device's storage. Without a version, `list` and `read` refer to the running one,
 * 1.0.0. Writing the first file of a version creates its folder.
 */
const files: ProgramFiles = {
  list: async (version = '1.0.0') => Object.keys(folders[version] ?? {}),
  read: async (path, version = '1.0.0') => toBytes(folders[version]![path]!),
  write: async (path, bytes, version) => {
    folders[version] = { ...folders[version], [path]: bytesToText(bytes) };
  },
  activate: async (version) => {
    active = version;
  },
};

/**
 * Events with their reasons, such as `FAIL_UPDATE: The download was interrupted`. The listeners
 * are registered once for all tests, so `update` empties the list before each run.
 */
const told: string[] = [];
for (const event of ['ALREADY_UP_TO_DATE', 'UPDATE_NEED', 'UPDATE_FINISH', 'FAIL_UPDATE'] as const) {
  EventCenter.instance.on(EventType[`HOTUPDATE_${event}`], (...why: unknown[]) =>
    told.push([event, ...why].join(': ')),
  );
}

async function update(server: Program, address = SOURCE): Promise<string[]> {
  const { asked } = serveFiles(server);
  told.length = 0;
  // Each run needs a new instance, as the local manifest is read when the instance is created.
  await new HotUpdate().checkUpdate('1.1.0', address + MANIFEST_FILE_NAME);
  return asked.map((file) => file.replace(SOURCE, ''));
}

beforeEach(() => {
  vi.stubGlobal('location', { href: 'https://game.test/' });
  vi.spyOn(MyLog, 'error').mockReturnValue();
  folders = { '1.0.0': { ...oldProgram, [MANIFEST_FILE_NAME]: installed } };
  active = '1.0.0';
  build.apis = { android: { ...imitations.android({ account: 'ann', failures: 0 })!, files } };
  build.updateKey = updateKey;
  PlatformManager.init();
});

test('of 200 files only the changed ones are downloaded, and the next start runs all of them', async () => {
  const progress = vi.fn();
  EventCenter.instance.on(EventType.HOTUPDATE_PROGRESS, progress);
  expect(await update(online)).toEqual([MANIFEST_FILE_NAME, 'pages/7.js', 'pages/8.js']);
  expect([told, active, folders[folder]]).toEqual([
    ['UPDATE_NEED', 'UPDATE_FINISH'],
    folder,
    { ...newProgram, [MANIFEST_FILE_NAME]: expect.any(String) },
  ]);
  // Each file arrives in one part here, and the manifest isn't counted.
  expect(progress.mock.calls).toEqual([
    [10, 17],
    [17, 17],
  ]);
});

test('after an interrupted update only the missing files are downloaded', async () => {
  // Leaves out one file, so that its download fails after `pages/7.js` has been written. The
  // second run finds that file intact in the new folder and asks only for the other one.
  const { [`${SOURCE}pages/8.js`]: lost, ...rest } = online;
  await update(rest);
  expect([told, active]).toEqual([['UPDATE_NEED', 'FAIL_UPDATE: The download was interrupted'], '1.0.0']);
  expect(await update({ ...rest, [`${SOURCE}pages/8.js`]: lost! })).toEqual([MANIFEST_FILE_NAME, 'pages/8.js']);
  expect(active).toBe(folder);
});

// The limit of 20 seconds starts again with each letter. Ten letters at 15 seconds take 150
// seconds and still succeed, while a pause of 25 seconds exceeds the limit before the first
// letter.
test.each([
  [15, 'abcdefghij'],
  [25, 'The download was interrupted'],
])('a download with a pause of %i seconds after each letter ends with "%s"', async (pause, end) => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', async (_address: string, { signal }: { signal: AbortSignal }) => {
    const letters = [...'abcdefghij'];
    const body = new ReadableStream({
      // The abort has to break the stream here, as the stubbed `fetch` doesn't do it by itself.
      start: (stream) => signal.addEventListener('abort', () => stream.error(signal.reason)),
      pull: async (stream) => {
        await new Promise((resolve) => setTimeout(resolve, pause * 1000));
        // The stream has failed by then, and adding a letter to it would throw.
        if (signal.aborted) return;
        const letter = letters.shift();
        if (letter) stream.enqueue(toBytes(letter));
        else stream.close();
      },
    });
    return new Response(body);
  });
  const text = downloadText(SOURCE).catch(({ message }) => message);
  await vi.advanceTimersByTimeAsync(300_000);
  vi.useRealTimers();
  expect(await text).toBe(end);
});

test('the running version isn’t installed again', async () => {
  // The hashes decide, not the version: 1.1.0 with the old files counts as up to date.
  expect(await update(await publish('1.1.0', oldProgram))).toEqual([MANIFEST_FILE_NAME]);
  expect([told, active]).toEqual([['ALREADY_UP_TO_DATE'], '1.0.0']);
});

test('an update succeeds although a repair has deleted the running program’s files', async () => {
  serveFiles(online);
  // Must be created before the folders are emptied, as this reads the local manifest. All 200
  // files then come from the server, and with the manifest the folder holds 201.
  const running = new HotUpdate();
  folders = {};
  await running.checkUpdate('1.1.0', SOURCE + MANIFEST_FILE_NAME);
  expect([active, Object.keys(folders[folder]!).length]).toEqual([folder, 201]);
});

test('a version that is published again with other files gets a folder of its own', async () => {
  // The hash in the name covers the payload but not the signature, so signing the same files again
  // leads to the same folder.
  expect(await versionFolder(await writeManifest('1.1.0', newProgram))).toBe(folder);
  expect(await versionFolder(await writeManifest('1.1.0', oldProgram))).not.toBe(folder);
});

/**
 * Replaces only the first match. `another` becomes `an0ther`, which has the same size, so only the
 * hash reveals the change. A changed manifest keeps its old signature.
 */
const changed = (path: string, from: string, to: string): Program => ({
  ...online,
  [SOURCE + path]: online[SOURCE + path]!.replace(from, to),
});

// The old manifest and the two bad paths are signed with the right key, so they pass the signature
// check and must be stopped by the checks after it.
test.each<[what: string, why: string, server: Program, address?: string]>([
  ['a changed byte', 'A file was damaged', changed('pages/8.js', 'o', '0')],
  ['a changed manifest', 'not genuine', changed(MANIFEST_FILE_NAME, 'pages/8', 'pages/9')],
  ['a foreign signature', 'not genuine', await publish('1.1.0', newProgram, foreign)],
  ['a page in place of the manifest', 'not genuine', { [SOURCE + MANIFEST_FILE_NAME]: '<html>Please log in' }],
  ['an old manifest', 'not the announced version', await publish('0.9.0', newProgram)],
  ['a path out of its folder', 'not safe', await publish('1.1.0', { 'pages/../../x.js': '' })],
  ['a path from the root', 'not safe', await publish('1.1.0', { '/x.js': '' })],
  ['an open connection', 'not safe', online, 'http://cdn.test/tolmare/'],
])('%s stops the update: %s', async (_what, why, server, address) => {
  await update(server, address);
  expect([told.at(-1), active]).toEqual([expect.stringMatching(`^FAIL_UPDATE: .*${why}`), '1.0.0']);
});
