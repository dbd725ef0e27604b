import { Sprite } from '../../engine/pictures/sprite';
import { frameTexture } from '../../ui/kit/frames';
import { Part, type Plate } from './plate';

const MOST = 5;
const STEP = 12;
const ROOM = 13;
const FILLED = 'zhandou_icon_zidong_21';
const EMPTY = 'zhandou_icon_zidong_22';

/** What a rogue has gathered for his next great blow. */
export class ComboPoints extends Part<Sprite> {
  override readonly width = MOST * STEP;
  private points = 0;

  constructor(plate: Plate) {
    super(plate, ROOM);
  }

  set count(points: number) {
    this.points = points;
    this.draw();
  }

  override place(x: number, y: number): void {
    for (const [i, view] of this.views.entries()) view.position.set(x + (i - (MOST - 1) / 2) * STEP, y);
  }

  protected override make(): Sprite[] {
    const views = Array.from({ length: MOST }, (_, i) => new Sprite({ label: `lianji_${i + 1}`, anchor: 0.5 }));
    this.plate.node.addChild(...views);
    this.draw(views);
    return views;
  }

  private draw(views = this.views): void {
    for (const [i, view] of views.entries()) view.texture = frameTexture(i < this.points ? FILLED : EMPTY)!;
  }
}
