import { Sprite, type Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { type IconName, icons } from './icon-names';
import type { SkinName } from './skins';
import { iconTexture, skinTexture } from './textures';
import { color } from './theme';

/** Picture from the atlas, shown in the size in which it was painted. */
class AtlasPicture extends Component {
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

  /** Colour by which the picture is multiplied. Setting the same one does nothing, as PixiJS would parse it again. */
  set tint(tint: string) {
    if (tint === this.shade) return;
    this.shade = tint;
    this.picture.tint = tint;
  }
}

/** Icon of the interface. Flat icons, which stand on vellum as hints, have a single colour. */
export class Icon extends AtlasPicture {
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

  /** Width of the outline in the icon's own grid of 512 pixels. 0: no outline. */
  set outline(width: number) {
    this.edge = width;
    this.repaint();
  }

  /** Paints the icon only when it is first shown: painting takes time, and each picture takes space in the atlas. */
  onEnable(): void {
    if (this.isPainted) return;
    this.isPainted = true;
    this.repaint();
  }

  private repaint(): void {
    if (this.isPainted && this.shown) this.texture = iconTexture(this.shown, this.side, this.edge);
  }
}

/** Small picture from the table of skins. Never stretches. */
export class SkinPicture extends AtlasPicture {
  set skin(name: SkinName) {
    this.texture = skinTexture(name);
  }

  set mirrored(mirrored: boolean) {
    this.picture.anchor.x = mirrored ? 1 : 0;
    this.picture.scale.x = mirrored ? -1 : 1;
  }
}
