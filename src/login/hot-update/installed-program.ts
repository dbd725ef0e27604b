import { storage } from '../../engine/storage';
import type { ProgramFiles } from '../hosts/host';
import { build } from '../hosts/hosts';
import { bytesToText, downloadText, installVersion } from './install-version';
import { MANIFEST_FILE_NAME, readManifest } from './manifest';

/** Name of the browser cache that imitates the program folders of an app on a phone. */
const CACHE_NAME = 'program';
const ACTIVE_VERSION_KEY = 'program_version';
/** Address in the sandbox of the version with which the app is installed. */
const PACKAGE_PATH = '/update/tolmare/';

let runningFolder = '';

const fileAddress = (path: string, folder = runningFolder): string => `/program/${folder}/${path}`;

export const files: ProgramFiles = {
  async list(name) {
    const folder = fileAddress('', name);
    const all = await (await caches.open(CACHE_NAME)).keys();
    const paths = all.map(({ url }) => new URL(url).pathname);
    return paths.filter((path) => path.startsWith(folder)).map((path) => path.slice(folder.length));
  },
  async read(path, folder) {
    const file = await caches.match(fileAddress(path, folder), { cacheName: CACHE_NAME });
    return new Uint8Array(await file!.arrayBuffer());
  },
  async write(path, bytes, folder) {
    await (await caches.open(CACHE_NAME)).put(fileAddress(path, folder), new Response(bytes));
  },
  async activate(folder) {
    storage.set(ACTIVE_VERSION_KEY, folder);
  },
};

/** Deletes all versions. The next start installs the program again. */
export function deleteDownloads(): void {
  storage.remove(ACTIVE_VERSION_KEY);
  void caches.delete(CACHE_NAME);
}

/** Whether all files of a version exist. Phones delete files when they need space. */
async function isComplete(folder: string): Promise<boolean> {
  const paths = new Set(await files.list(folder));
  if (!paths.has(MANIFEST_FILE_NAME)) return false;
  const { files: marks } = readManifest(bytesToText(await files.read(MANIFEST_FILE_NAME, folder)));
  return Object.keys(marks).every((path) => paths.has(path));
}

/** Runs the active version. The program's `main.js` fills in the settings of the build. */
export async function startProgram(): Promise<void> {
  build.updateKey = await downloadText('/api/update-key');
  const active = storage.get(ACTIVE_VERSION_KEY);
  if (!active || !(await isComplete(active)))
    await installVersion(files, await downloadText(PACKAGE_PATH + MANIFEST_FILE_NAME), PACKAGE_PATH);
  runningFolder = storage.get(ACTIVE_VERSION_KEY)!;
  const main = new Blob([await files.read('main.js')], { type: 'text/javascript' });
  const program = await import(/* @vite-ignore */ URL.createObjectURL(main));
  program.default(build);
}
