import { NineSliceSprite } from 'pixi.js';
import { type SkinName, skins } from './skins';
import { bakeSkin } from './textures';

/** Sprite of a skin. Its size is that of the shape; outline and shadow lie around it. */
export class SkinSprite extends NineSliceSprite {
  private out: number;
  private worn: SkinName;

  constructor(name: SkinName, width = 0, height = 0) {
    const { texture, out, side, top, bottom } = bakeSkin(name);
    super({
      texture,
      leftWidth: side,
      rightWidth: side,
      topHeight: top,
      bottomHeight: bottom,
      width: width + out * 2,
      height: height + out * 2,
    });
    this.worn = name;
    this.out = out;
    this.pivot.set(out);
  }

  get skin(): SkinName {
    return this.worn;
  }

  set skin(name: SkinName) {
    if (name === this.worn) return;
    const [width, height] = [this.width - this.out * 2, this.height - this.out * 2];
    const { texture, out, side, top, bottom } = bakeSkin(name);
    this.worn = name;
    this.out = out;
    this.texture = texture;
    this.leftWidth = this.rightWidth = side;
    this.topHeight = top;
    this.bottomHeight = bottom;
    this.pivot.set(out);
    this.fit(width, height);
  }

  get radius(): number {
    return skins[this.worn].radius;
  }

  fit(width: number, height: number): void {
    this.setSize(width + this.out * 2, height + this.out * 2);
  }
}

/**
 * Sprites of destroyed components, kept to be used again: creating new ones would take much of the time in which a
 * dialog opens.
 */
const unusedSprites: SkinSprite[] = [];
const MAX_UNUSED = 200;

/** Returns an unused sprite. The caller sets its skin and size, and must not change anything else. */
export const takeSkinSprite = (): SkinSprite => unusedSprites.pop() ?? new SkinSprite('cellEmpty');

export function returnSkinSprite(sprite: SkinSprite): void {
  if (unusedSprites.length >= MAX_UNUSED) return;
  sprite.removeFromParent();
  unusedSprites.push(sprite);
}
