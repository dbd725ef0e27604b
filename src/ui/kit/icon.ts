import { Sprite, type Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { type IconName, icons } from './icon-names';
import type { SkinName } from './skins';
import { iconTexture, skinTexture } from './textures';
import { color } from './theme';

/** A picture from the atlas in the size in which it was painted. */
class Picture extends Component {
  protected readonly picture = new Sprite();
  private shade = '#FFFFFF';

  constructor(node?: Node) {
    super(node);
    this.node.addChild(this.picture);
  }

  protected set texture(texture: Texture) {
    const { width, height } = this.picture.texture;
    this.picture.texture = texture;
    if (texture.width !== width || texture.height !== height)
      this.style = { width: texture.width, height: texture.height };
  }

  /** PixiJS reads a colour's letters anew each time. */
  set tint(tint: string) {
    if (tint === this.shade) return;
    this.shade = tint;
    this.picture.tint = tint;
  }
}

/** An icon of the interface as a small object; hints on vellum are flat. */
export class Icon extends Picture {
  private shown?: IconName;
  private side = 32;
  private edge?: number;
  private isPainted = false;

  set icon(name: IconName) {
    this.shown = name;
    this.tint = icons[name][1] === 'flat' ? color.vellum5 : '#FFFFFF';
    this.repaint();
  }

  set size(size: number) {
    this.side = size;
    this.style = { width: size, height: size };
    this.repaint();
  }

  /** Width of the outline in the icon's own grid of 512; 0 for none. */
  set outline(width: number) {
    this.edge = width;
    this.repaint();
  }

  /** Not before it is seen: painting takes time, and each picture a place in the atlas. */
  onEnable(): void {
    if (this.isPainted) return;
    this.isPainted = true;
    this.repaint();
  }

  private repaint(): void {
    if (this.isPainted && this.shown) this.texture = iconTexture(this.shown, this.side, this.edge);
  }
}

/** A small drawing among the skins that never stretches. */
export class SkinPicture extends Picture {
  set skin(name: SkinName) {
    this.texture = skinTexture(name);
  }

  set mirrored(mirrored: boolean) {
    this.picture.anchor.x = mirrored ? 1 : 0;
    this.picture.scale.x = mirrored ? -1 : 1;
  }
}
