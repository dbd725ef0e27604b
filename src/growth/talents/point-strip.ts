import type { Node } from '../../engine/node';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import type { SkinName } from '../../ui/kit/skins';

/** Where the bar of points begins, how far it goes down, how long a point is, and at how many it ends. */
export interface Course {
  x: number;
  y: number;
  down: number;
  unit: number;
  most: number;
}

/** A layer of the bar. It runs down beside the rows and on below the last one, so that every point has the same length. */
export class PointStrip {
  private readonly first: SkinSprite;
  private readonly second: SkinSprite;

  constructor(
    bar: Node,
    skin: SkinName,
    private readonly width: number,
  ) {
    this.first = bar.addChild(new SkinSprite(skin));
    this.second = bar.addChild(new SkinSprite(skin));
  }

  show(points: number, { x, y, down, unit, most }: Course): void {
    const { first, second, width } = this;
    const length = Math.min(points, most) * unit;
    first.visible = points > 0;
    first.position.set(x - width / 2, y);
    first.fit(width, Math.min(length, down) + width / 2);
    second.visible = length > down;
    second.position.set(x - width / 2, y + down - width / 2);
    second.fit(Math.max(length - down, 0) + width, width);
  }
}
