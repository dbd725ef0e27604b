import { getRenderer } from '../../engine/game';
import { fetchFile, fetchText, type Patience } from '../../engine/pictures/assets';
import { MyLog } from '../my-log';
import { services } from '../services';
import { DecriptTool, scrambling } from './decript-tool';
import { readIntact } from './read-intact';

/** Whoever can't wait for ever is told after so many failures. */
const ATTEMPTS = 3;
/** So many milliseconds after they were asked for, names need not be asked for again. */
const FRESH = 30_000;
const untilTold = (): AbortSignal => new AbortController().signal;

/** File names by their paths. */
type Names = Readonly<Record<string, string>>;

/** A file of bytes, such as a map. */
export interface BinaryFile {
  buffer(): ArrayBuffer;
}

/** What arrives, by the kind of file that is asked for. */
interface Files {
  '.bin': BinaryFile;
  '.txt': string;
}

interface Options<Ext> extends Pick<Patience, 'cache' | 'wholeIn'> {
  ext: Ext;
  /** Whoever gives one waits until the file comes, or he ends it. */
  signal?: AbortSignal;
}

/** Knows where the files of the content network lie. Pictures and sounds are fetched by the engine, from `getRemoteUrl`. */
export class DownLoadManager {
  static configDownUrl = '';
  static resDownUrl = '';
  /** Maps and skeletons. */
  static mapUrl = '';
  /** First labels of hosts whose maps and skeletons come from another host: that one's label. */
  static mapMirrors: Readonly<Record<string, string>> = {};
  static mapTextureExt = '.jpg';
  static isSuportAstc = false;
  /** File names of the published configuration by their paths. */
  static config_path_map?: Names;
  private static ahead?: { names: Promise<Names>; version: string; at: number };
  static readonly _decriptTool = new DecriptTool();

  private static readonly loaders: {
    [Ext in keyof Files]: (...request: Parameters<typeof fetchFile>) => Promise<Files[Ext]>;
  } = {
    '.txt': fetchText,
    '.bin': async (...request) => {
      const bytes = await DownLoadManager.downloadMyArrayBuffer(...request);
      return { buffer: () => bytes };
    },
  };

  /** Takes the addresses from the platform; runs again when these have changed. */
  static init(): void {
    const { cdnUrl, isHaiwai, isMiniGame } = services.platform;
    DownLoadManager.configDownUrl = `${cdnUrl}remote_data/`;
    DownLoadManager.resDownUrl = `${cdnUrl}${isHaiwai ? 'remote_res_haiwai/' : 'remote_res/'}`;
    DownLoadManager.mapUrl = isHaiwai ? DownLoadManager.resDownUrl : toMirror(DownLoadManager.resDownUrl);
    DownLoadManager._decriptTool.setKeySign(scrambling.marker, scrambling.key);
    if (isMiniGame) DownLoadManager.isSuportAstc = DownLoadManager.checkTextureSupportExt('.astc');
    if (DownLoadManager.isSuportAstc) DownLoadManager.mapTextureExt = '.astc';
    MyLog.log('map ext:', DownLoadManager.mapTextureExt);
  }

  /** Asks for the names before the game needs them. */
  static askAhead(): Promise<Names> {
    const names = fetchNames(DownLoadManager.configDownUrl, services.platform.bunderVer);
    DownLoadManager.ahead = { names, version: services.platform.bunderVer, at: performance.now() };
    return names;
  }

  /** Fetches the names of the published configuration files. After a failure it can be tried again. */
  static async initRemoteConfig(done: () => void, failed?: () => void): Promise<void> {
    const ahead = DownLoadManager.ahead;
    const { bunderVer } = services.platform;
    const isFresh = ahead?.version === bunderVer && performance.now() - ahead.at < FRESH;
    DownLoadManager.ahead = undefined;
    try {
      const known = isFresh ? await ahead.names.catch(() => undefined) : undefined;
      DownLoadManager.config_path_map = known ?? (await fetchNames(DownLoadManager.configDownUrl, bunderVer));
    } catch (error) {
      MyLog.error('no configuration version', error);
      return failed?.();
    }
    done();
  }

  /** The address of a path on the content network. */
  static getRemoteUrl(path: string): string {
    if (/^https?:/.test(path)) return path;
    const published = DownLoadManager.config_path_map?.[path];
    return published ? `${DownLoadManager.configDownUrl}config/${published}.bin` : DownLoadManager.resDownUrl + path;
  }

  /** Fetches a file; after a failure `done` gets nothing. */
  static async downLoad<Ext extends keyof Files>(
    path: string,
    { ext, signal, ...how }: Options<Ext>,
    done: (path: string | null, file: Files[Ext] | null) => void,
  ): Promise<void> {
    const attempts = signal ? undefined : ATTEMPTS;
    let file: Files[Ext];
    try {
      file = await DownLoadManager.loaders[ext](DownLoadManager.getRemoteUrl(path), signal ?? untilTold(), {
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

  /** Whether the device shows pictures of this compressed format. */
  static checkTextureSupportExt(ext: string): boolean {
    if (ext === '.webp') return true; // like everything that runs this game
    const gl = getRenderer()?.gl;
    if (ext === '.astc') return Boolean(gl?.getExtension('WEBGL_compressed_texture_astc'));
    if (ext === '.pvr') return Boolean(gl?.getExtension('WEBGL_compressed_texture_pvrtc'));
    return false;
  }

  private static async downloadMyArrayBuffer(...request: Parameters<typeof fetchFile>): Promise<ArrayBuffer> {
    const bytes = await fetchFile(...request);
    // Hosts of mobile games restore the files themselves.
    if (services.platform.isMobileGame) return bytes;
    return DownLoadManager._decriptTool.decodeArrayBuffer(new Uint8Array(bytes)).buffer;
  }
}

/** Without a version: those of the newest. */
async function fetchNames(base: string, version: string): Promise<Names> {
  const newest = version || (await fetchText(versionFile(base), untilTold(), { attempts: ATTEMPTS }));
  const address = `${base}config.${newest}.json`;
  return readIntact((cache) => fetchText(address, untilTold(), { attempts: ATTEMPTS, cache }), readNames);
}

/** With a number that changes, so that no cache answers. */
const versionFile = (base: string): string =>
  `${base}${services.platform.isHaiwai ? 'config_haiwai' : 'config'}.ver?v=${Math.random()}`;

function readNames(text: string): Names {
  const names: unknown = JSON.parse(text);
  if (!names || typeof names !== 'object' || Array.isArray(names)) throw new Error('no list of names');
  return names as Names;
}

const toMirror = (address: string): string =>
  address.replace(/^https:\/\/([^./]+)(?=\.)/, (whole, host: string) => {
    const mirror = DownLoadManager.mapMirrors[host];
    return mirror ? `https://${mirror}` : whole;
  });
