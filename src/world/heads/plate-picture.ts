import { type Picture, TextureCache } from '../../core/content/texture-cache';
import type { Hold } from '../../engine/pictures/assets';
import { Sprite } from '../../engine/pictures/sprite';
import { frameTexture } from '../../ui/kit/frames';
import { Part, type Plate } from './plate';

/** Outline of badges. As strong as that of the texts, because they must be visible on any ground. */
const OUTLINE_STRENGTH = 56;

/** Badge or downloaded picture on a name plate, scaled to fit its box. Only the current picture is kept in memory. */
export class PlatePicture extends Part<Sprite> {
  private source = '';
  private picture?: Picture;
  private held?: Hold;
  private coming?: Hold;

  constructor(
    plate: Plate,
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
    this.coming?.release();
    this.coming = undefined;
    let isHere = false;
    const hold = TextureCache.getInstance().loadRemoteTexture(path, (_, picture) => {
      isHere = true;
      this.draw(picture);
      if (this.coming) this.keep(this.coming);
    });
    if (isHere) this.keep(hold);
    else this.coming = hold;
  }

  /** Hides the picture and releases it. */
  override release(): void {
    this.drop();
    this.source = '';
    this.coming?.release();
    this.held?.release();
    this.picture = this.coming = this.held = undefined;
  }

  override place(x: number, y: number): void {
    this.views[0]?.position.set(x, y);
  }

  protected override make(): Sprite[] {
    const sprite = this.plate.node.addChild(new Sprite({ anchor: 0.5 }));
    this.fit(sprite);
    return [sprite];
  }

  private keep(hold: Hold): void {
    this.held?.release();
    this.held = hold;
    this.coming = undefined;
  }

  private draw(picture: Picture | undefined): void {
    if (!picture) return;
    this.picture = picture;
    this.height = picture.height * this.scaleOf(picture);
    for (const view of this.views) this.fit(view);
    this.visible = true;
  }

  private fit(view: Sprite): void {
    view.texture = this.picture!;
    view.scale.set(this.scaleOf(view.texture));
  }

  private scaleOf({ width, height }: Picture): number {
    return Math.min(this.widest / width, this.tallest / height);
  }
}
