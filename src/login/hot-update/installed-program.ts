import { storage } from '../../engine/storage';
import type { ProgramFiles } from '../hosts/host';
import { build } from '../hosts/hosts';
import { downloadText, installVersion, toText } from './install-version';
import { MANIFEST, readManifest } from './manifest';

/** A stand-in for an app on a phone: the folders of its program lie in the browser's cache. */
const FOLDERS = 'program';
const ACTIVE = 'program_version';
/** Where the sandbox keeps what the app is installed with. */
const PACKAGE = '/update/tolmare/';

let running = '';

const addressOf = (path: string, folder = running): string => `/program/${folder}/${path}`;

export const files: ProgramFiles = {
  async list(name) {
    const folder = addressOf('', name);
    const all = await (await caches.open(FOLDERS)).keys();
    const paths = all.map(({ url }) => new URL(url).pathname);
    return paths.filter((path) => path.startsWith(folder)).map((path) => path.slice(folder.length));
  },
  async read(path, folder) {
    const file = await caches.match(addressOf(path, folder), { cacheName: FOLDERS });
    return new Uint8Array(await file!.arrayBuffer());
  },
  async write(path, bytes, folder) {
    await (await caches.open(FOLDERS)).put(addressOf(path, folder), new Response(bytes));
  },
  async activate(folder) {
    storage.set(ACTIVE, folder);
  },
};

/** The next start installs the program anew. */
export function deleteDownloads(): void {
  storage.remove(ACTIVE);
  void caches.delete(FOLDERS);
}

/** A phone that needs the room throws files away. */
async function isWhole(folder: string): Promise<boolean> {
  const paths = new Set(await files.list(folder));
  if (!paths.has(MANIFEST)) return false;
  const { files: marks } = readManifest(toText(await files.read(MANIFEST, folder)));
  return Object.keys(marks).every((path) => paths.has(path));
}

/** Runs the active version: its `main.js` fills in what the build is made for. */
export async function startProgram(): Promise<void> {
  build.updateKey = await downloadText('/api/update-key');
  const active = storage.get(ACTIVE);
  if (!active || !(await isWhole(active))) await installVersion(files, await downloadText(PACKAGE + MANIFEST), PACKAGE);
  running = storage.get(ACTIVE)!;
  const main = new Blob([await files.read('main.js')], { type: 'text/javascript' });
  const program = await import(/* @vite-ignore */ URL.createObjectURL(main));
  program.default(build);
}
