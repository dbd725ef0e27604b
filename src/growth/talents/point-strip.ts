import type { Node } from '../../engine/node';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import type { SkinName } from '../../ui/kit/skins';

/**
 * Course of the point bar: where it begins, how far it goes down, its length for a number of points, and the points at
 * which it ends.
 */
export interface BarCourse {
  x: number;
  y: number;
  down: number;
  lengthOf: (points: number) => number;
  most: number;
}

/** Layer of the point bar. It runs down beside the rows, and sideways below the last one. */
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

  show(points: number, { x, y, down, lengthOf, most }: BarCourse): void {
    const { first, second, width } = this;
    const length = lengthOf(Math.min(points, most));
    first.visible = points > 0;
    first.position.set(x - width / 2, y);
    first.fit(width, Math.min(length, down) + width / 2);
    second.visible = length > down;
    second.position.set(x - width / 2, y + down - width / 2);
    second.fit(Math.max(length - down, 0) + width, width);
  }
}
