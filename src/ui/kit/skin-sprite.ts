import { NineSliceSprite, Texture } from 'pixi.js';
import { bleed, measure } from './paint';
import { type Skin, type SkinName, skins } from './skins';
import { skinTexture } from './textures';

/** A skin that is given the size of its shape; what lies round the shape comes on top of that. */
export class SkinSprite extends NineSliceSprite {
  private out = 0;

  constructor(name: SkinName, width = 0, height = 0) {
    super({ texture: Texture.EMPTY });
    this.skin = name;
    this.fit(width, height);
  }

  set skin(name: SkinName) {
    const skin: Skin = skins[name];
    const { side, top, bottom } = measure(skin);
    const [width, height] = [this.width - this.out * 2, this.height - this.out * 2];
    this.out = bleed(skin);
    this.texture = skinTexture(name);
    this.leftWidth = this.rightWidth = side + this.out;
    this.topHeight = top + this.out;
    this.bottomHeight = bottom + this.out;
    this.fit(width, height);
  }

  fit(width: number, height: number): void {
    this.pivot.set(this.out);
    this.setSize(width + this.out * 2, height + this.out * 2);
  }
}
