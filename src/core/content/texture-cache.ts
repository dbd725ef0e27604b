import { type AssetHold, type DownloadOptions, textures } from '../../engine/pictures/assets';
import { GlobalConfig } from '../global-config';
import { MyLog } from '../my-log';
import { SvrTimeUtils } from '../time/svr-time-utils';
import { DownLoadManager } from './down-load-manager';
import { LoaderManager } from './loader-manager';

export type Picture = Parameters<Parameters<typeof textures.load>[1]>[0];
/** Maximum size in bytes of the pictures that are cached but not shown. The ground of three or four maps fits in. */
const MAX_UNUSED_BYTES = 150e6;
const BYTES_PER_PIXEL = 4;

type PictureCallback = (path: string, picture: Picture) => void;

/** Cache of pictures. Those that no view has shown for a while are freed. */
export class TextureCache {
  private static readonly instance = new TextureCache();
  /** Time since when a picture hasn't been in use, by URL. */
  private readonly unusedSince = new Map<string, number>();
  private readonly iconUrls = new Set<string>();

  static getInstance(): TextureCache {
    return TextureCache.instance;
  }

  constructor(private readonly pictures = textures) {}

  /**
   * Loads a picture and passes it to `ready`, immediately if it is cached. The caller has to release the returned hold,
   * which also cancels loading.
   */
  loadRemoteTexture(path: string, ready: PictureCallback, patience?: DownloadOptions): AssetHold {
    const address = DownLoadManager.getRemoteUrl(path);
    this.unusedSince.delete(address);
    return this.pictures.load(
      address,
      (picture) => ready(path, picture),
      () => MyLog.error('资源加载错误：', path),
      patience,
    );
  }

  /** Loads the picture of an icon. Icons are never freed. */
  loadIconImg(path: string, ready: PictureCallback): AssetHold {
    this.iconUrls.add(DownLoadManager.getRemoteUrl(path));
    return this.loadRemoteTexture(path, ready);
  }

  /** Loads a picture that is part of the client's build. `ready` gets `undefined` if that fails. */
  loadSpriteFrame(path: string, ready: (path: string, picture?: Picture) => void): AssetHold {
    return LoaderManager.loadImages(path, (_, picture) => ready(path, picture));
  }

  checkCanReleaseUnused(): void {
    const unused = new Set(this.pictures.unusedAddresses());
    for (const address of this.iconUrls) unused.delete(address);
    for (const address of this.unusedSince.keys()) if (!unused.has(address)) this.unusedSince.delete(address);
    for (const address of unused) {
      if (this.unusedSince.has(address)) continue;
      this.unusedSince.set(address, SvrTimeUtils.clientTime);
      MyLog.log1('Texture cache refcount:========================:', address, 1);
    }
  }

  destroyUnused(): void {
    this.freeOldestPictures();
    for (const [address, since] of this.unusedSince) {
      if (SvrTimeUtils.clientTime - since <= GlobalConfig.res_delay_destroy) continue;
      this.unusedSince.delete(address);
      if (!this.pictures.free(address)) continue;
      MyLog.log1('================================TextureCache Texture 资源 release:', address);
    }
  }
  /**
   * Frees the oldest unused pictures if there are too many. Otherwise travelling through many maps in a minute would
   * fill a phone's memory.
   */
  private freeOldestPictures(): void {
    let size = 0;
    for (const address of this.pictures.unusedAddresses().reverse()) {
      const { pixelWidth, pixelHeight } = this.pictures.find(address)!.source;
      size += pixelWidth * pixelHeight * BYTES_PER_PIXEL;
      if (size > MAX_UNUSED_BYTES && !this.iconUrls.has(address)) this.pictures.free(address);
    }
  }
}
