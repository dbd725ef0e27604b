/** List of the files in a version. */
export interface Manifest {
  version: string;
  files: Readonly<Record<string, FileChecksum>>;
}

/** Size and hash with which a file is checked. */
export interface FileChecksum {
  size: number;
  sha256: string;
}

/** File name of the manifest, which is the same in each version. */
export const MANIFEST_FILE_NAME = 'project.manifest';

/** Matches paths that can't lead out of their folder. */
const SAFE_PATH = /^(?!\/|.*\.\.)[\w./-]+$/;

/**
 * Reads a manifest without checking the signature. The running program's manifest was checked when it was downloaded.
 */
export const readManifest = (text: string): Manifest => JSON.parse(JSON.parse(text).payload);

/** Reads a manifest. Throws unless the manifest is signed with our key and belongs to the announced version. */
export async function checkManifest(text: string, key: string, version: string): Promise<Manifest> {
  // A manifest that can't be read counts as not signed.
  if (!(await isSigned(text, key).catch(() => false))) throw new Error('The update is not genuine');
  const manifest = readManifest(text);
  if (manifest.version !== version) throw new Error('This is not the announced version');
  if (!Object.keys(manifest.files).every((path) => SAFE_PATH.test(path))) throw new Error('The update is not safe');
  return manifest;
}

/**
 * Folder of a version on the device. The name contains a hash, as a version may be published again with other files.
 */
export async function versionFolder(text: string): Promise<string> {
  const payload = new TextEncoder().encode(JSON.parse(text).payload);
  return `${readManifest(text).version}-${(await hashOf(payload)).slice(0, 8)}`;
}

/** Whether a file has the size and hash from the manifest. */
export async function isFileIntact(bytes: BufferSource, { size, sha256 }: FileChecksum): Promise<boolean> {
  return bytes.byteLength === size && (await hashOf(bytes)) === sha256;
}

async function hashOf(bytes: BufferSource): Promise<string> {
  const hash = new Uint8Array(await crypto.subtle.digest('SHA-256', bytes));
  return [...hash].map((byte) => byte.toString(16).padStart(2, '0')).join('');
}

async function isSigned(text: string, key: string): Promise<boolean> {
  const { payload, signature } = JSON.parse(text) as { payload: string; signature: string };
  const curve = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const publicKey = await crypto.subtle.importKey('spki', fromBase64(key), curve, false, ['verify']);
  return crypto.subtle.verify(curve, publicKey, fromBase64(signature), new TextEncoder().encode(payload));
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (sign) => sign.charCodeAt(0));
