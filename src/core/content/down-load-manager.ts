import { getRenderer } from '../../engine/game';
import { fetchBytes, fetchJson, fetchText } from '../../engine/pictures/assets';
import { MyLog } from '../my-log';
import { services } from '../services';
import { DecriptTool } from './decript-tool';

/** A connection that hangs counts as failed after so many milliseconds. */
const PATIENCE = 120_000;
const patience = () => AbortSignal.timeout(PATIENCE);

/** A file of bytes, such as a map. */
export interface BinaryFile {
  buffer(): ArrayBuffer;
}

/** What arrives, by the kind of file that is asked for. */
interface Files {
  '.bin': BinaryFile;
  '.txt': string;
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
  static config_path_map?: Readonly<Record<string, string>>;
  static readonly _decriptTool = new DecriptTool();

  private static readonly loaders: { [Ext in keyof Files]: (address: string) => Promise<Files[Ext]> } = {
    '.txt': (address) => fetchText(address, patience()),
    '.bin': async (address) => {
      const bytes = await DownLoadManager.downloadMyArrayBuffer(address);
      return { buffer: () => bytes };
    },
  };

  /** Takes the addresses from the platform; runs again when these have changed. */
  static init(): void {
    const { cdnUrl, isHaiwai, isMiniGame, encriptSign, encriptKey } = services.platform;
    DownLoadManager.configDownUrl = `${cdnUrl}remote_data/`;
    DownLoadManager.resDownUrl = `${cdnUrl}${isHaiwai ? 'remote_res_haiwai/' : 'remote_res/'}`;
    DownLoadManager.mapUrl = isHaiwai ? DownLoadManager.resDownUrl : toMirror(DownLoadManager.resDownUrl);
    DownLoadManager._decriptTool.setKeySign(encriptSign, encriptKey);
    if (isMiniGame) DownLoadManager.isSuportAstc = DownLoadManager.checkTextureSupportExt('.astc');
    if (DownLoadManager.isSuportAstc) DownLoadManager.mapTextureExt = '.astc';
    MyLog.log('map ext:', DownLoadManager.mapTextureExt);
  }

  /** Fetches the names of the published configuration files. After a failure it can be tried again. */
  static async initRemoteConfig(done: () => void, failed?: () => void): Promise<void> {
    const base = DownLoadManager.configDownUrl;
    try {
      const version = services.platform.bunderVer || (await fetchText(versionFile(base), patience()));
      const names = await fetchJson(`${base}config.${version}.json`, patience());
      DownLoadManager.config_path_map = names as Record<string, string>;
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
    { ext }: { ext: Ext },
    done: (path: string | null, file: Files[Ext] | null) => void,
  ): Promise<void> {
    let file: Files[Ext];
    try {
      file = await DownLoadManager.loaders[ext](DownLoadManager.getRemoteUrl(path));
    } catch (error) {
      done(null, null);
      return MyLog.error('资源加载错误：', path, error);
    }
    done(path, file);
  }

  /** Whether the device shows pictures of this compressed format. */
  static checkTextureSupportExt(ext: string): boolean {
    if (ext === '.webp') return true; // like everything that runs this game
    const renderer = getRenderer();
    const gl = renderer && 'gl' in renderer ? renderer.gl : undefined;
    if (ext === '.astc') return Boolean(gl?.getExtension('WEBGL_compressed_texture_astc'));
    if (ext === '.pvr') return Boolean(gl?.getExtension('WEBGL_compressed_texture_pvrtc'));
    return false;
  }

  private static async downloadMyArrayBuffer(address: string): Promise<ArrayBuffer> {
    const bytes = await fetchBytes(address, patience());
    // Hosts of mobile games restore the files themselves.
    if (services.platform.isMobileGame) return bytes;
    return DownLoadManager._decriptTool.decodeArrayBuffer(new Uint8Array(bytes)).buffer;
  }
}

/** With a number that changes, so that no cache answers. */
const versionFile = (base: string): string =>
  `${base}${services.platform.isHaiwai ? 'config_haiwai' : 'config'}.ver?v=${Math.random()}`;

const toMirror = (address: string): string =>
  address.replace(/^https:\/\/([^./]+)(?=\.)/, (whole, host: string) => {
    const mirror = DownLoadManager.mapMirrors[host];
    return mirror ? `https://${mirror}` : whole;
  });
