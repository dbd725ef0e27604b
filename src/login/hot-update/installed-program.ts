import { storage } from '../../engine/storage';
import type { ProgramFiles } from '../hosts/host';
import { build } from '../hosts/hosts';
import { downloadText, installVersion } from './install-version';
import { MANIFEST } from './manifest';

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

/** Runs the active version: its `main.js` fills in what the build is made for. */
export async function startProgram(): Promise<void> {
  build.updateKey = await downloadText('/api/update-key');
  if (!storage.get(ACTIVE)) await installVersion(files, await downloadText(PACKAGE + MANIFEST), PACKAGE);
  running = storage.get(ACTIVE)!;
  const main = new Blob([await files.read('main.js')], { type: 'text/javascript' });
  const program = await import(/* @vite-ignore */ URL.createObjectURL(main));
  program.default(build);
}
