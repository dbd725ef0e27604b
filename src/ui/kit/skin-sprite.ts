import { NineSliceSprite } from 'pixi.js';
import { type SkinName, skins } from './skins';
import { bakeSkin } from './textures';

/** A skin that is given the size of its shape; what lies round the shape comes on top of that. */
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

  /** Of its corners. */
  get radius(): number {
    return skins[this.worn].radius;
  }

  fit(width: number, height: number): void {
    this.setSize(width + this.out * 2, height + this.out * 2);
  }
}

/** Taken off by what is gone. Making them anew would take much of the time in which a window opens. */
const wardrobe: SkinSprite[] = [];
const MOST = 200;

/** One to be dressed and fitted, and nothing else. */
export const takeSkin = (): SkinSprite => wardrobe.pop() ?? new SkinSprite('cellEmpty');

export function putAway(sprite: SkinSprite): void {
  if (wardrobe.length >= MOST) return;
  sprite.removeFromParent();
  wardrobe.push(sprite);
}
