import { createHash, createPrivateKey, createPublicKey, generateKeyPairSync, sign } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import type { ChannelName } from '../../../src/login/platform/platform.ts';
import { PlatformConfig } from '../../../src/login/platform/platform-config.ts';
import { findConfiguration } from '../../content/configuration.ts';
import { endpoints } from '../server/endpoints.ts';

/** The version that each channel of updates runs. Programs are installed as the one without a name has them. */
const channels = new Map([
  ['', '1.0.0'],
  ['update', '1.1.0'],
  ['tampered', '1.2.0'],
]);

/** An app begins with `main.js`. */
const programOf = (version: string) =>
  new Map([
    ['main.js', `export default (build) => {\n  build.version = '${version}';\n};\n`],
    ['readme.txt', 'Vellicorn: tales on living vellum.\n'],
  ]);

/** The accounts "update" and "tampered" have channels of their own. To mini-games the same word would mean tables. */
export const channelOf = (account: string, pid: string | null): string =>
  channels.has(account) && !PlatformConfig[pid as ChannelName]?.isMiniGame ? account : '';

endpoints.set('hot-update', async (query) => {
  const pid = query.get('pid') ?? '';
  return {
    success: true,
    result: {
      version: channels.get(pid) ?? channels.get(''),
      libfilename: await findConfiguration('remote_data/config.ver'),
      url: pid && channels.has(pid) ? `/update/${pid}` : '/update',
      filename: 'project',
    },
  };
});

/** A build for players has it built in. */
endpoints.set('update-key', () =>
  createPublicKey(signingKey()).export({ type: 'spki', format: 'der' }).toString('base64'),
);

/** A file of `/update/<channel>/tolmare/`. */
export function findProgramFile(path: string): string | undefined {
  const [, channel = '', name] = /^\/update\/(?:(\w+)\/)?tolmare\/(.+)$/.exec(path) ?? [];
  const version = channels.get(channel);
  if (!name || !version) return undefined;
  if (name === 'project.manifest') return writeManifest(version);
  const file = programOf(version).get(name);
  // Somebody on the way has put in a program of his own.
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

const KEY = new URL('../../../.cache/update-key.pem', import.meta.url);

/** Made once: pages that are open when the sandbox starts again still trust it. */
function signingKey() {
  if (!existsSync(KEY)) {
    const { privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
    mkdirSync(new URL('.', KEY), { recursive: true });
    writeFileSync(KEY, privateKey.export({ type: 'pkcs8', format: 'pem' }));
  }
  return createPrivateKey(readFileSync(KEY));
}
