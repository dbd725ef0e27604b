import { type Hold, type Patience, textures } from '../../engine/pictures/assets';
import { GlobalConfig } from '../global-config';
import { MyLog } from '../my-log';
import { SvrTimeUtils } from '../time/svr-time-utils';
import { DownLoadManager } from './down-load-manager';
import { LoaderManager } from './loader-manager';

export type Picture = Parameters<Parameters<typeof textures.load>[1]>[0];
/** Bytes of pictures that nobody shows: the ground of three maps or four. */
const MOST_UNUSED = 150e6;
const BYTES_A_PIXEL = 4;

type Ready = (path: string, picture: Picture) => void;

/** Pictures that everybody shares, and when those that nobody shows any more are freed. */
export class TextureCache {
  private static readonly instance = new TextureCache();
  /** Since when nobody has held them, by address. */
  private readonly unusedSince = new Map<string, number>();
  private readonly icons = new Set<string>();

  static getInstance(): TextureCache {
    return TextureCache.instance;
  }

  constructor(private readonly pictures = textures) {}

  /** Calls back at once when the picture is there. Whoever asked gives back the hold, also to cancel. */
  loadRemoteTexture(path: string, ready: Ready, patience?: Patience): Hold {
    const address = DownLoadManager.getRemoteUrl(path);
    this.unusedSince.delete(address);
    return this.pictures.load(
      address,
      (picture) => ready(path, picture),
      () => MyLog.error('资源加载错误：', path),
      patience,
    );
  }

  /** The picture of an icon, which then stays for the whole run. */
  loadIconImg(path: string, ready: Ready): Hold {
    this.icons.add(DownLoadManager.getRemoteUrl(path));
    return this.loadRemoteTexture(path, ready);
  }

  /** A picture that ships with the client; nothing when it can't be had. */
  loadSpriteFrame(path: string, ready: (path: string, picture?: Picture) => void): Hold {
    return LoaderManager.loadImages(path, (_, picture) => ready(path, picture));
  }

  checkCanReleaseUnused(): void {
    const unused = new Set(this.pictures.unused());
    for (const address of this.icons) unused.delete(address);
    for (const address of this.unusedSince.keys()) if (!unused.has(address)) this.unusedSince.delete(address);
    for (const address of unused) {
      if (this.unusedSince.has(address)) continue;
      this.unusedSince.set(address, SvrTimeUtils.clientTime);
      MyLog.log1('Texture cache refcount:========================:', address, 1);
    }
  }

  destroyUnused(): void {
    this.makeRoom();
    for (const [address, since] of this.unusedSince) {
      if (SvrTimeUtils.clientTime - since <= GlobalConfig.res_delay_destroy) continue;
      this.unusedSince.delete(address);
      if (!this.pictures.free(address)) continue;
      MyLog.log1('================================TextureCache Texture 资源 release:', address);
    }
  }
  /** Whoever travels through many maps in a minute leaves more behind than a phone can hold: the oldest go first. */
  private makeRoom(): void {
    let size = 0;
    for (const address of this.pictures.unused().reverse()) {
      const { pixelWidth, pixelHeight } = this.pictures.find(address)!.source;
      size += pixelWidth * pixelHeight * BYTES_A_PIXEL;
      if (size > MOST_UNUSED && !this.icons.has(address)) this.pictures.free(address);
    }
  }
}
