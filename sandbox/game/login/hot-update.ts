import { createHash, createPrivateKey, createPublicKey, generateKeyPairSync, sign } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import type { ChannelName } from '../../../src/login/platform/platform.ts';
import { PlatformConfig } from '../../../src/login/platform/platform-config.ts';
import { findConfiguration } from '../../content/configuration.ts';
import { endpoints } from '../server/endpoints.ts';

/**
 * Version of the app in each update channel. The channel without a name has the version with which apps are installed.
 */
const versionsByChannel = new Map([
  ['', '1.0.0'],
  ['update', '1.1.0'],
  ['tampered', '1.2.0'],
]);

/** Files of the app's program in this version. `main.js` is the first one to run. */
const programOf = (version: string) =>
  new Map([
    ['main.js', `export default (build) => {\n  build.version = '${version}';\n};\n`],
    ['readme.txt', 'Vellicorn: tales on living vellum.\n'],
  ]);

/**
 * Returns the update channel of an account. Only the accounts "update" and "tampered" have a channel. Mini-games have
 * none, as they would take the channel for the name of a set of tables.
 */
export const channelOf = (account: string, pid: string | null): string =>
  versionsByChannel.has(account) && !PlatformConfig[pid as ChannelName]?.isMiniGame ? account : '';

endpoints.set('hot-update', async (query) => {
  const pid = query.get('pid') ?? '';
  return {
    success: true,
    result: {
      version: versionsByChannel.get(pid) ?? versionsByChannel.get(''),
      libfilename: await findConfiguration('remote_data/config.ver'),
      url: pid && versionsByChannel.has(pid) ? `/update/${pid}` : '/update',
      filename: 'project',
    },
  };
});

/** Public key for checking updates. Builds for players have it built in. */
endpoints.set('update-key', () =>
  createPublicKey(signingKey()).export({ type: 'spki', format: 'der' }).toString('base64'),
);

/** Returns a file of `/update/<channel>/tolmare/`, or `undefined`. */
export function findProgramFile(path: string): string | undefined {
  const [, channel = '', name] = /^\/update\/(?:(\w+)\/)?tolmare\/(.+)$/.exec(path) ?? [];
  const version = versionsByChannel.get(channel);
  if (!name || !version) return undefined;
  if (name === 'project.manifest') return writeManifest(version);
  const file = programOf(version).get(name);
  // The channel "tampered" serves a changed file, whose checksum is wrong.
  return channel === 'tampered' ? file?.replace(version, '6.6.6') : file;
}

function writeManifest(version: string): string {
  const marks = [...programOf(version)].map(([name, text]) => {
    const sha256 = createHash('sha256').update(text).digest('hex');
    return [name, { size: Buffer.byteLength(text), sha256 }];
  });
  const payload = JSON.stringify({ version, files: Object.fromEntries(marks) });
  const signature = sign('sha256', Buffer.from(payload), { key: signingKey(), dsaEncoding: 'ieee-p1363' });
  return JSON.stringify({ payload, signature: signature.toString('base64') });
}

const KEY_FILE = new URL('../../../.cache/update-key.pem', import.meta.url);

/**
 * Returns the key that signs updates. The key is kept on disk, so that open pages still trust updates after a restart.
 */
function signingKey() {
  if (!existsSync(KEY_FILE)) {
    const { privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
    mkdirSync(new URL('.', KEY_FILE), { recursive: true });
    writeFileSync(KEY_FILE, privateKey.export({ type: 'pkcs8', format: 'pem' }));
  }
  return createPrivateKey(readFileSync(KEY_FILE));
}
