import { fetchText, type Hold, textures } from '../../engine/pictures/assets';
import { DownLoadManager } from './down-load-manager';
import type { Picture } from './texture-cache';

const PATIENCE = 30_000;
const addressOf = (path: string): string => import.meta.env.BASE_URL + path;

/** Files that ship with the client instead of coming from the content network. */
export class LoaderManager {
  /** The first thing that a start does: sets the addresses of the content network. */
  static init(): void {
    DownLoadManager.init();
  }

  static loadRes(path: string, done: (error: unknown, text?: string) => void): void {
    fetchText(addressOf(`${path}.txt`), AbortSignal.timeout(PATIENCE)).then((text) => done(null, text), done);
  }

  static loadImages(path: string, done: (error: unknown, picture?: Picture) => void): Hold {
    return textures.load(addressOf(`${path}.png`), (picture) => done(null, picture), done);
  }

  /** They are part of the program. */
  static loadShader(done: () => void): void {
    done();
  }
}
