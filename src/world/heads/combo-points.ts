/*
 * Shows a fixed row of sprites in a name plate and fills as many from the left as there are
 * points. The number is stored apart from the sprites, so sprites created later start with the
 * right pictures.
 */
import { Sprite } from '../../engine/pictures/sprite';
import { frameTexture } from '../../ui/kit/frames';
import { type PlateLayout, PlatePart } from './plate';

const MAX_COMBO_POINTS = 5;
const POINT_WIDTH = 12;
const ROW_HEIGHT = 13;
const FILLED_PICTURE = 'zhandou_icon_zidong_21';
const EMPTY_PICTURE = 'zhandou_icon_zidong_22';

/** Combo points above a rogue, which he collects for a strong attack. */
export class ComboPoints extends PlatePart<Sprite> {
  override readonly width = MAX_COMBO_POINTS * POINT_WIDTH;
  private points = 0;

  constructor(plate: PlateLayout) {
    super(plate, ROW_HEIGHT);
  }

  set count(points: number) {
    this.points = points;
    this.draw();
  }

  override place(x: number, y: number): void {
    for (const [i, view] of this.views.entries())
      view.position.set(x + (i - (MAX_COMBO_POINTS - 1) / 2) * POINT_WIDTH, y);
  }

  protected override createViews(): Sprite[] {
    const views = Array.from(
      { length: MAX_COMBO_POINTS },
      (_, i) => new Sprite({ label: `lianji_${i + 1}`, anchor: 0.5 }),
    );
    this.plate.node.addChild(...views);
    // The new sprites are passed along because they haven't been returned yet.
    this.draw(views);
    return views;
  }

  private draw(views = this.views): void {
    for (const [i, view] of views.entries())
      view.texture = frameTexture(i < this.points ? FILLED_PICTURE : EMPTY_PICTURE)!;
  }
}
