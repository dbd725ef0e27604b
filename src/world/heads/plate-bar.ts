/*
 * Draws a bar from two sprites: a centred track, and a filling that is anchored at its left end
 * and scaled to the filled share. Share and skin are kept in fields, so they can be set while
 * there are no sprites; createViews and place apply them later, and updateFilling changes existing
 * sprites at once.
 */
import { Sprite } from '../../engine/pictures/sprite';
import type { SkinName } from '../../ui/kit/skins';
import { skinTexture } from '../../ui/kit/textures';
import { PlateDetail } from '../things/head';
import { type PlateLayout, PlatePart } from './plate';

const EDGE_WIDTH = 2;
/** Scale of the bar while no name is shown above it. */
const SCALE_WITHOUT_NAME = { x: 0.75, y: 0.6 };
const SCALE_WITH_NAME = { x: 1, y: 1 };

/** Bar on a name plate, for health or another resource. */
export class PlateBar extends PlatePart<Sprite> {
  private filledPart = 1;
  private fillingSkin: SkinName = 'tagFoe';

  constructor(
    plate: PlateLayout,
    private readonly track: 'tagBar' | 'tagBarThin' = 'tagBar',
  ) {
    // Two bars above each other share the edge between them.
    super(plate, skinTexture(track).height - EDGE_WIDTH);
  }

  /** Filled part of the bar, from 0 to 1. Changes immediately. */
  get filledShare(): number {
    return this.filledPart;
  }

  set filledShare(part: number) {
    // A share of 1.2 becomes 1, so the filling can't grow past the track.
    this.filledPart = Math.min(Math.max(part, 0), 1);
    this.updateFilling();
  }

  get filling(): SkinName {
    return this.fillingSkin;
  }

  set filling(look: SkinName) {
    if (look === this.fillingSkin) return;
    this.fillingSkin = look;
    this.updateFilling();
  }

  override get width(): number {
    return skinTexture(this.track).width;
  }

  override place(x: number, y: number): void {
    const [track, filling] = this.views;
    const { size } = this;
    track?.position.set(x, y);
    track?.scale.copyFrom(size);
    // The filling starts just inside the left edge. For a track 60 wide that is 28 left of the
    // centre, or 21 at a scale of 0.75.
    filling?.position.set(x + (EDGE_WIDTH - this.width / 2) * size.x, y);
    filling?.scale.set(this.filledPart * size.x, size.y);
  }

  protected override createViews(): Sprite[] {
    const track = new Sprite({ texture: skinTexture(this.track), anchor: 0.5 });
    const filling = new Sprite({ texture: skinTexture(this.fillingSkin), anchor: { x: 0, y: 0.5 } });
    this.plate.node.addChild(track, filling);
    // The order matters: place and updateFilling find the filling at index 1.
    return [track, filling];
  }

  private updateFilling(): void {
    const filling = this.views[1];
    if (!filling) return;
    filling.texture = skinTexture(this.fillingSkin);
    filling.scale.x = this.filledPart * this.size.x;
  }

  private get size() {
    return this.plate.detail === PlateDetail.bars ? SCALE_WITHOUT_NAME : SCALE_WITH_NAME;
  }
}
