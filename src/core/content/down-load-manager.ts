import { getRenderer } from '../../engine/game';
import { type DownloadOptions, fetchFile, fetchText } from '../../engine/pictures/assets';
import { MyLog } from '../my-log';
import { services } from '../services';
import { DecriptTool, scrambling } from './decript-tool';
import { readOrRefetch } from './read-or-refetch';

/** Number of failed attempts after which a download without a cancel signal is given up. */
const MAX_ATTEMPTS = 3;
/** Milliseconds for which file names that were fetched in advance aren't fetched again. */
const PREFETCH_MAX_AGE_MS = 30_000;
const createUnusedSignal = (): AbortSignal => new AbortController().signal;

/** Names of the published files, by path. */
type FileNames = Readonly<Record<string, string>>;

/** A downloaded binary file, such as a map. */
export interface BinaryFile {
  buffer(): ArrayBuffer;
}

/** Type of the downloaded content, by file extension. */
interface LoadedFiles {
  '.bin': BinaryFile;
  '.txt': string;
}

interface LoadOptions<Ext> extends Pick<DownloadOptions, 'cache' | 'wholeIn'> {
  ext: Ext;
  /** Cancels the download. With a signal, the download is repeated until it succeeds. */
  signal?: AbortSignal;
}

/**
 * Knows the URLs of files on the content network, and downloads tables and maps. The engine downloads pictures and
 * sounds itself, from `getRemoteUrl`.
 */
export class DownLoadManager {
  static configDownUrl = '';
  static resDownUrl = '';
  /** Base URL of maps and skeletons. */
  static mapUrl = '';
  /** Mirrors for maps and skeletons: the first label of a host name, and the label that replaces it. */
  static mapMirrors: Readonly<Record<string, string>> = {};
  static mapTextureExt = '.jpg';
  static isSuportAstc = false;
  /** Names of the published configuration files, by path. */
  static config_path_map?: FileNames;
  private static prefetchedNames?: { names: Promise<FileNames>; version: string; at: number };
  static readonly _decriptTool = new DecriptTool();

  private static readonly loaders: {
    [Ext in keyof LoadedFiles]: (...request: Parameters<typeof fetchFile>) => Promise<LoadedFiles[Ext]>;
  } = {
    '.txt': fetchText,
    '.bin': async (...request) => {
      const bytes = await DownLoadManager.downloadMyArrayBuffer(...request);
      return { buffer: () => bytes };
    },
  };

  /** Sets the URLs of the content network for the current platform. Called again when they have changed. */
  static init(): void {
    const { cdnUrl, isHaiwai, isMiniGame } = services.platform;
    DownLoadManager.configDownUrl = `${cdnUrl}remote_data/`;
    DownLoadManager.resDownUrl = `${cdnUrl}${isHaiwai ? 'remote_res_haiwai/' : 'remote_res/'}`;
    DownLoadManager.mapUrl = isHaiwai ? DownLoadManager.resDownUrl : mirrorUrl(DownLoadManager.resDownUrl);
    DownLoadManager._decriptTool.setKeySign(scrambling.marker, scrambling.key);
    if (isMiniGame) DownLoadManager.isSuportAstc = DownLoadManager.checkTextureSupportExt('.astc');
    if (DownLoadManager.isSuportAstc) DownLoadManager.mapTextureExt = '.astc';
    MyLog.log('map ext:', DownLoadManager.mapTextureExt);
  }

  /** Fetches the file names before the game needs them. */
  static prefetchFileNames(): Promise<FileNames> {
    const names = fetchFileNames(DownLoadManager.configDownUrl, services.platform.bunderVer);
    DownLoadManager.prefetchedNames = { names, version: services.platform.bunderVer, at: performance.now() };
    return names;
  }

  /** Fetches the names of the published configuration files. After a failure it can be called again. */
  static async initRemoteConfig(done: () => void, failed?: () => void): Promise<void> {
    const ahead = DownLoadManager.prefetchedNames;
    const { bunderVer } = services.platform;
    const isFresh = ahead?.version === bunderVer && performance.now() - ahead.at < PREFETCH_MAX_AGE_MS;
    DownLoadManager.prefetchedNames = undefined;
    try {
      const known = isFresh ? await ahead.names.catch(() => undefined) : undefined;
      DownLoadManager.config_path_map = known ?? (await fetchFileNames(DownLoadManager.configDownUrl, bunderVer));
    } catch (error) {
      MyLog.error('no configuration version', error);
      return failed?.();
    }
    done();
  }

  /** URL of a path on the content network. */
  static getRemoteUrl(path: string): string {
    if (/^https?:/.test(path)) return path;
    const published = DownLoadManager.config_path_map?.[path];
    return published ? `${DownLoadManager.configDownUrl}config/${published}.bin` : DownLoadManager.resDownUrl + path;
  }

  /** Downloads a file and passes it to `done`, or `null` after a failure. */
  static async downLoad<Ext extends keyof LoadedFiles>(
    path: string,
    { ext, signal, ...how }: LoadOptions<Ext>,
    done: (path: string | null, file: LoadedFiles[Ext] | null) => void,
  ): Promise<void> {
    const attempts = signal ? undefined : MAX_ATTEMPTS;
    let file: LoadedFiles[Ext];
    try {
      file = await DownLoadManager.loaders[ext](DownLoadManager.getRemoteUrl(path), signal ?? createUnusedSignal(), {
        attempts,
        ...how,
      });
    } catch (error) {
      if (signal?.aborted) return;
      done(null, null);
      return MyLog.error('资源加载错误：', path, error);
    }
    done(path, file);
  }

  /** Whether the device supports textures in this compressed format. */
  static checkTextureSupportExt(ext: string): boolean {
    if (ext === '.webp') return true; // like everything that runs this game
    const gl = getRenderer()?.gl;
    if (ext === '.astc') return Boolean(gl?.getExtension('WEBGL_compressed_texture_astc'));
    if (ext === '.pvr') return Boolean(gl?.getExtension('WEBGL_compressed_texture_pvrtc'));
    return false;
  }

  private static async downloadMyArrayBuffer(...request: Parameters<typeof fetchFile>): Promise<ArrayBuffer> {
    const bytes = await fetchFile(...request);
    // Host apps of mobile games restore scrambled files themselves.
    if (services.platform.isMobileGame) return bytes;
    return DownLoadManager._decriptTool.decodeArrayBuffer(new Uint8Array(bytes)).buffer;
  }
}

/** Fetches the names of the published files. Without a version, fetches those of the newest one. */
async function fetchFileNames(base: string, version: string): Promise<FileNames> {
  const newest = version || (await fetchText(versionUrl(base), createUnusedSignal(), { attempts: MAX_ATTEMPTS }));
  const address = `${base}config.${newest}.json`;
  return readOrRefetch(
    (cache) => fetchText(address, createUnusedSignal(), { attempts: MAX_ATTEMPTS, cache }),
    parseFileNames,
  );
}

/** URL of the file with the newest version number. A random parameter keeps caches from answering. */
const versionUrl = (base: string): string =>
  `${base}${services.platform.isHaiwai ? 'config_haiwai' : 'config'}.ver?v=${Math.random()}`;

function parseFileNames(text: string): FileNames {
  const names: unknown = JSON.parse(text);
  if (!names || typeof names !== 'object' || Array.isArray(names)) throw new Error('no list of names');
  return names as FileNames;
}

const mirrorUrl = (address: string): string =>
  address.replace(/^https:\/\/([^./]+)(?=\.)/, (whole, host: string) => {
    const mirror = DownLoadManager.mapMirrors[host];
    return mirror ? `https://${mirror}` : whole;
  });
