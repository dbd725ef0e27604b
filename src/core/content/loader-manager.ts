import { type AssetHold, fetchText, textures } from '../../engine/pictures/assets';
import { DownLoadManager } from './down-load-manager';
import type { Picture } from './texture-cache';

const TIMEOUT_MS = 30_000;
const buildFileUrl = (path: string): string => import.meta.env.BASE_URL + path;

/** Loads files that are part of the client's build, not of the content network. */
export class LoaderManager {
  /** Sets the URLs of the content network. Called first at every start. */
  static init(): void {
    DownLoadManager.init();
  }

  static loadRes(path: string, done: (error: unknown, text?: string) => void): void {
    fetchText(buildFileUrl(`${path}.txt`), AbortSignal.timeout(TIMEOUT_MS)).then((text) => done(null, text), done);
  }

  static loadImages(path: string, done: (error: unknown, picture?: Picture) => void): AssetHold {
    return textures.load(buildFileUrl(`${path}.png`), (picture) => done(null, picture), done);
  }

  /** Calls back immediately, because shaders are part of the program. */
  static loadShader(done: () => void): void {
    done();
  }
}
