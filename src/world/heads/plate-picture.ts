import { type Picture, TextureCache } from '../../core/content/texture-cache';
import type { AssetHold } from '../../engine/pictures/assets';
import { Sprite } from '../../engine/pictures/sprite';
import { frameTexture } from '../../ui/kit/frames';
import { type PlateLayout, PlatePart } from './plate';

/** Outline of badges. As strong as that of the texts, because they must be visible on any ground. */
const OUTLINE_STRENGTH = 56;

/** Badge or downloaded picture on a name plate, scaled to fit its box. Only the current picture is kept in memory. */
export class PlatePicture extends PlatePart<Sprite> {
  private source = '';
  private picture?: Picture;
  private currentHold?: AssetHold;
  private nextHold?: AssetHold;

  constructor(
    plate: PlateLayout,
    private readonly widest: number,
    private readonly tallest = widest,
  ) {
    super(plate, tallest);
  }

  override get width(): number {
    return this.views[0]?.width ?? 0;
  }

  /** Shows a picture that is part of the client's build. */
  showFrame(name: string): void {
    if (name === this.source) return;
    this.release();
    this.source = name;
    this.draw(frameTexture(name, this.widest, OUTLINE_STRENGTH));
  }

  /**
   * Shows a picture of the content network, or nothing without a path. The previous one stays until the new one is
   * loaded.
   */
  show(path: string): void {
    if (!path) this.release();
    if (path === this.source) return;
    this.source = path;
    this.nextHold?.release();
    this.nextHold = undefined;
    let isHere = false;
    const hold = TextureCache.getInstance().loadRemoteTexture(path, (_, picture) => {
      isHere = true;
      this.draw(picture);
      if (this.nextHold) this.keepHold(this.nextHold);
    });
    if (isHere) this.keepHold(hold);
    else this.nextHold = hold;
  }

  /** Hides the picture and releases it. */
  override release(): void {
    this.destroyViews();
    this.source = '';
    this.nextHold?.release();
    this.currentHold?.release();
    this.picture = this.nextHold = this.currentHold = undefined;
  }

  override place(x: number, y: number): void {
    this.views[0]?.position.set(x, y);
  }

  protected override createViews(): Sprite[] {
    const sprite = this.plate.node.addChild(new Sprite({ anchor: 0.5 }));
    this.fitSprite(sprite);
    return [sprite];
  }

  private keepHold(hold: AssetHold): void {
    this.currentHold?.release();
    this.currentHold = hold;
    this.nextHold = undefined;
  }

  private draw(picture: Picture | undefined): void {
    if (!picture) return;
    this.picture = picture;
    this.height = picture.height * this.scaleOf(picture);
    for (const view of this.views) this.fitSprite(view);
    this.visible = true;
  }

  private fitSprite(view: Sprite): void {
    view.texture = this.picture!;
    view.scale.set(this.scaleOf(view.texture));
  }

  private scaleOf({ width, height }: Picture): number {
    return Math.min(this.widest / width, this.tallest / height);
  }
}
