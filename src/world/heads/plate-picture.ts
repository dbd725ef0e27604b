import { type Picture, TextureCache } from '../../core/content/texture-cache';
import type { Hold } from '../../engine/pictures/assets';
import { Sprite } from '../../engine/pictures/sprite';
import { frameTexture } from '../../ui/kit/frames';
import { Part, type Plate } from './plate';

/** Badges stand on any ground: their outline is as strong as that of letters. */
const OUTLINE = 56;

/** A badge, or a picture from the content network, as large as its box allows. It holds at most the one that it shows. */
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

  /** Shows one that ships with the game. */
  showFrame(name: string): void {
    if (name === this.source) return;
    this.release();
    this.source = name;
    this.draw(frameTexture(name, this.widest, OUTLINE));
  }

  /** Shows one from the content network; without a path nothing. What was there before stays until it has come. */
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

  /** Shows nothing any more, and holds nothing. */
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
