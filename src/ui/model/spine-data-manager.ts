import { DownLoadManager } from '../../core/content/down-load-manager';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { resourceCaches } from '../../core/start/main-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { AssetHold, DownloadOptions } from '../../engine/pictures/assets';
import { type Model, models } from '../../engine/skeleton/model';

/** URL of a model. The version in it makes browsers download changed models again. */
const modelUrl = (path: string): string =>
  `${DownLoadManager.mapUrl}spine/${path}?v=${GlobalConfig.remoteSpineVersion}`;

/** URLs of all files that a model needs. */
export const modelFileUrls = (path: string): string[] => {
  const [name, query] = modelUrl(path).split('?');
  return ['png', 'json', 'atlas'].map((ending) => `${name}.${ending}?${query}`);
};

/** Cache of models by paths such as `monster/wolf`. Frees models that haven't been used for a while. */
export class SpineDataManager {
  /** Time since when each model is unused, by URL. */
  private static readonly unusedSince = new Map<string, number>();

  /**
   * Loads a model. `ready` runs at once if the model is cached. The caller has to release the returned hold; that also
   * cancels loading.
   */
  static loadSpine(
    path: string,
    ready: (model: Model) => void = () => {},
    failed?: (error: unknown) => void,
    patience?: DownloadOptions,
  ): AssetHold {
    const address = modelUrl(path);
    SpineDataManager.unusedSince.delete(address);
    const fail = (error: unknown) => {
      MyLog.warn('SpineDataManager --- 加载spine 数据错误！！error: ', String(error));
      failed?.(error);
    };
    return models.load(address, ready, fail, patience);
  }

  static checkCanReleaseUnused(): void {
    const { unusedSince } = SpineDataManager;
    for (const address of models.unusedAddresses()) {
      if (!unusedSince.has(address)) unusedSince.set(address, SvrTimeUtils.clientTime);
    }
  }

  static destroyUnused(): void {
    const { unusedSince } = SpineDataManager;
    for (const [address, since] of unusedSince) {
      if (SvrTimeUtils.clientTime - since < GlobalConfig.res_delay_destroy) continue;
      unusedSince.delete(address);
      models.free(address);
    }
  }
}

resourceCaches.add('models', SpineDataManager);
