/** What a version consists of. */
export interface Manifest {
  version: string;
  files: Readonly<Record<string, FileMark>>;
}

export interface FileMark {
  size: number;
  sha256: string;
}

/** The name under which each version has its own. */
export const MANIFEST = 'project.manifest';

/** Paths that can't lead out of their folder. */
const INSIDE = /^(?!\/|.*\.\.)[\w./-]+$/;

/** Takes a manifest as it is: the program's own was checked when it came. */
export const readManifest = (text: string): Manifest => JSON.parse(JSON.parse(text).payload);

/** Takes a manifest only when it is signed with our key, and for that version. */
export async function checkManifest(text: string, key: string, version: string): Promise<Manifest> {
  // What can't be read isn't ours either.
  if (!(await isSigned(text, key).catch(() => false))) throw new Error('The update is not genuine');
  const manifest = readManifest(text);
  if (manifest.version !== version) throw new Error('This is not the announced version');
  if (!Object.keys(manifest.files).every((path) => INSIDE.test(path))) throw new Error('The update is not safe');
  return manifest;
}

/** Where a version lies on the device: not where it lay before it was published with other files. */
export async function folderOf(text: string): Promise<string> {
  const payload = new TextEncoder().encode(JSON.parse(text).payload);
  return `${readManifest(text).version}-${(await hashOf(payload)).slice(0, 8)}`;
}

/** Whether these are the bytes that the manifest speaks of. */
export async function isGenuine(bytes: BufferSource, { size, sha256 }: FileMark): Promise<boolean> {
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
