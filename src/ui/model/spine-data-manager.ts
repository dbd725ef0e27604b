import { DownLoadManager } from '../../core/content/down-load-manager';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { resourceCaches } from '../../core/start/main-manager';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Hold, Patience } from '../../engine/pictures/assets';
import { type Model, models } from '../../engine/skeleton/model';

/** A version in the address lets changed models be fetched anew. */
const addressOf = (path: string): string =>
  `${DownLoadManager.mapUrl}spine/${path}?v=${GlobalConfig.remoteSpineVersion}`;

/** All that has to come before a model can be seen. */
export const addressesOf = (path: string): string[] => {
  const [name, query] = addressOf(path).split('?');
  return ['png', 'json', 'atlas'].map((ending) => `${name}.${ending}?${query}`);
};

/** Models that everybody shares, by paths such as `monster/wolf`, and when those that nobody shows any more are freed. */
export class SpineDataManager {
  /** Since when nobody has held them, by address. */
  private static readonly unusedSince = new Map<string, number>();

  /** Calls back at once when the model is there. Whoever asked gives back the hold, also to cancel. */
  static loadSpine(
    path: string,
    ready: (model: Model) => void = () => {},
    failed?: (error: unknown) => void,
    patience?: Patience,
  ): Hold {
    const address = addressOf(path);
    SpineDataManager.unusedSince.delete(address);
    const fail = (error: unknown) => {
      MyLog.warn('SpineDataManager --- 加载spine 数据错误！！error: ', String(error));
      failed?.(error);
    };
    return models.load(address, ready, fail, patience);
  }

  static checkCanReleaseUnused(): void {
    const { unusedSince } = SpineDataManager;
    for (const address of models.unused()) {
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
