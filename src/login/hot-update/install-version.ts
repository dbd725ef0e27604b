import type { Bytes, ProgramFiles } from '../hosts/host';
import { folderOf, isGenuine, MANIFEST, type Manifest, readManifest } from './manifest';

/** A download on which nothing arrives for so many milliseconds counts as lost, however slow it may be. */
const PATIENCE = 20_000;

/**
 * Fills the folder of the version that the manifest describes, and makes it the one that runs after the next start.
 * Only what isn't on the device yet is downloaded from `source`, and each file is checked.
 */
export async function installVersion(
  files: ProgramFiles,
  manifestText: string,
  source: string,
  onProgress: (downloaded: number, total: number) => void = () => {},
): Promise<void> {
  const folder = await folderOf(manifestText);
  const missing = await takeFromDevice(files, readManifest(manifestText), folder);
  const total = missing.reduce((sum, [, { size }]) => sum + size, 0);
  let downloaded = 0;
  for (const [path, mark] of missing) {
    const bytes = await download(source + path, (arrived) => {
      downloaded += arrived;
      onProgress(downloaded, total);
    });
    if (!(await isGenuine(bytes, mark))) throw new Error('A file was damaged on the way', { cause: path });
    await files.write(path, bytes, folder);
  }
  await files.write(MANIFEST, new TextEncoder().encode(manifestText), folder);
  await files.activate(folder);
}

/** Keeps what an earlier attempt has finished, and copies what the program that runs has too. The rest comes back. */
async function takeFromDevice(files: ProgramFiles, { files: marks }: Manifest, folder: string) {
  const finished = new Set(await files.list(folder));
  const own = new Set(await files.list());
  const missing = [];
  for (const [path, mark] of Object.entries(marks)) {
    if (finished.has(path) && (await isGenuine(await files.read(path, folder), mark))) continue;
    const bytes = own.has(path) && (await files.read(path));
    if (bytes && (await isGenuine(bytes, mark))) await files.write(path, bytes, folder);
    else missing.push([path, mark] as const);
  }
  return missing;
}

export async function download(address: string, onPart: (bytes: number) => void = () => {}): Promise<Bytes> {
  const end = new AbortController();
  const watch = () => setTimeout(() => end.abort(), PATIENCE);
  let alarm = watch();
  try {
    // A cache may still hold what was refused before.
    const response = await fetch(address, { cache: 'no-store', signal: end.signal });
    if (!response.ok) throw new Error(`${address}: ${response.status}`);
    const reader = response.body!.getReader();
    const parts: Bytes[] = [];
    for (let part = await reader.read(); !part.done; part = await reader.read()) {
      clearTimeout(alarm);
      alarm = watch();
      parts.push(part.value);
      onPart(part.value.length);
    }
    return new Uint8Array(await new Blob(parts).arrayBuffer());
  } catch (cause) {
    throw new Error('The download was interrupted', { cause });
  } finally {
    clearTimeout(alarm);
  }
}

export const downloadText = async (address: string): Promise<string> => toText(await download(address));

export const toText = (bytes: Bytes): string => new TextDecoder().decode(bytes);
