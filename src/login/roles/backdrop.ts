import { DownLoadManager } from '../../core/content/down-load-manager';
import { TextureCache } from '../../core/content/texture-cache';
import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import type { AssetHold } from '../../engine/pictures/assets';
import { Image } from '../../engine/pictures/image';

const FADE_SECONDS = 0.35;

/** Background picture from the content server. A new picture fades in as soon as it is loaded. */
export class Backdrop extends Component {
  private path = '';
  private hold?: AssetHold;

  show(path: string): void {
    if (path === this.path) return;
    this.path = path;
    const before = this.hold;
    this.hold = TextureCache.getInstance().loadRemoteTexture(path, () => this.fadeInPicture(path));
    before?.release();
  }

  override onDestroy(): void {
    this.hold?.release();
  }

  private fadeInPicture(path: string): void {
    const picture = make(Image, { src: DownLoadManager.getRemoteUrl(path), fit: 'stretch' });
    picture.style = { position: 'absolute', width: '100%', height: '100%' };
    const older = this.node.nodes;
    this.append(picture);
    picture.node.alpha = 0;
    animate(picture.node)
      .to(FADE_SECONDS, { alpha: 1 })
      .call(() => {
        for (const node of older) node.destroy();
      })
      .start();
  }
}
