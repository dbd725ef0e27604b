import type { Bytes, ProgramFiles } from '../hosts/host';
import { isFileIntact, MANIFEST_FILE_NAME, type Manifest, readManifest, versionFolder } from './manifest';

/** Milliseconds without new data after which a download counts as interrupted. The total duration doesn't matter. */
const STALL_TIMEOUT_MS = 20_000;

/**
 * Installs the version that the manifest describes, and activates it for the next start. Only files that aren't on the
 * device yet are downloaded from `source`, and each file is checked.
 */
export async function installVersion(
  files: ProgramFiles,
  manifestText: string,
  source: string,
  onProgress: (downloaded: number, total: number) => void = () => {},
): Promise<void> {
  const folder = await versionFolder(manifestText);
  const missing = await reuseLocalFiles(files, readManifest(manifestText), folder);
  const total = missing.reduce((sum, [, { size }]) => sum + size, 0);
  let downloaded = 0;
  for (const [path, mark] of missing) {
    const bytes = await download(source + path, (arrived) => {
      downloaded += arrived;
      onProgress(downloaded, total);
    });
    if (!(await isFileIntact(bytes, mark))) throw new Error('A file was damaged on the way', { cause: path });
    await files.write(path, bytes, folder);
  }
  await files.write(MANIFEST_FILE_NAME, new TextEncoder().encode(manifestText), folder);
  await files.activate(folder);
}

/**
 * Keeps the files of an earlier attempt, and copies unchanged files of the running version. Returns the files that are
 * still missing.
 */
async function reuseLocalFiles(files: ProgramFiles, { files: marks }: Manifest, folder: string) {
  const finished = new Set(await files.list(folder));
  const own = new Set(await files.list());
  const missing = [];
  for (const [path, mark] of Object.entries(marks)) {
    if (finished.has(path) && (await isFileIntact(await files.read(path, folder), mark))) continue;
    const bytes = own.has(path) && (await files.read(path));
    if (bytes && (await isFileIntact(bytes, mark))) await files.write(path, bytes, folder);
    else missing.push([path, mark] as const);
  }
  return missing;
}

export async function download(address: string, onPart: (bytes: number) => void = () => {}): Promise<Bytes> {
  const end = new AbortController();
  const watch = () => setTimeout(() => end.abort(), STALL_TIMEOUT_MS);
  let alarm = watch();
  try {
    // Skips the cache, which may still hold a file that was refused before.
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

export const downloadText = async (address: string): Promise<string> => bytesToText(await download(address));

export const bytesToText = (bytes: Bytes): string => new TextDecoder().decode(bytes);
