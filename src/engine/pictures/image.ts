import { NineSliceSprite, Rectangle, Sprite, Texture } from 'pixi.js';
import { Component } from '../component';
import { animate, stopMotions } from '../motion';
import type { Node } from '../node';
import { type AssetHold, textures } from './assets';
import { type FillDirection, Filling } from './filling';
import { greyTexture } from './grey';

const FADE_SECONDS = 0.12;

/** Finds the built-in pictures by their names. The module that paints them sets `find`. */
export const builtInPictures = { find: (_name: string): Texture | undefined => undefined };

/**
 * Shows a built-in picture or one from an address. Without a size in its style it is as large as the picture. In a box
 * of another size it keeps its proportions, unless `fit` says otherwise.
 */
export class Image extends Component {
  /** Called when the picture from the address is shown. */
  onReady?: () => void;
  /** Called when the picture couldn't be loaded. Setting the same address again tries again. */
  onFail?: () => void;
  private drawn: Sprite | NineSliceSprite | Filling = new Sprite();
  private picture?: Texture;
  private standIn?: Texture;
  private cropped?: Texture;
  private hold?: AssetHold;
  private address = '';
  private isGrey = false;
  private fitting: 'contain' | 'cover' | 'stretch' = 'contain';

  constructor(node?: Node) {
    super(node);
    this.node.addChild(this.drawn);
    this.style = {};
    this.node.flex!.measure = (width) => this.measure(width);
  }

  /** Shows the built-in picture with this name. */
  set frame(name: string) {
    this.src = '';
    this.setTexture(builtInPictures.find(name));
  }

  get src(): string {
    return this.address;
  }

  /**
   * Shows the picture at this address. It is faded in if it arrives late, and left out if another address was set
   * meanwhile.
   */
  set src(address: string) {
    if (address === this.address) {
      if (address && this.picture) this.onReady?.();
      return;
    }
    const before = this.hold;
    this.hold = undefined;
    this.address = address;
    this.setTexture(undefined);
    if (address) this.loadPicture(address);
    before?.release();
  }

  /** Name of the built-in picture that is shown until the one from the address has arrived. */
  set placeholder(name: string) {
    this.standIn = builtInPictures.find(name);
    this.setTexture(this.picture);
  }

  set fit(fit: 'contain' | 'cover' | 'stretch') {
    this.fitting = fit;
    this.updateSprite();
  }

  /** Widths of the edges that keep their size while the middle stretches: one for all, or left, top, right, bottom. */
  set slice(edges: number | readonly [left: number, top: number, right: number, bottom: number]) {
    const [leftWidth, topHeight, rightWidth, bottomHeight] =
      typeof edges === 'number' ? [edges, edges, edges, edges] : edges;
    this.fitting = 'stretch';
    this.drawWith(new NineSliceSprite({ texture: Texture.EMPTY, leftWidth, topHeight, rightWidth, bottomHeight }));
  }

  /** Direction in which the picture fills up. `part` sets how far. */
  set fill(fill: FillDirection) {
    this.filling.fill = fill;
  }

  /** Part of the picture that is visible, from 0 to 1. */
  set part(part: number) {
    this.filling.part = part;
  }

  set tint(tint: string | number) {
    this.node.tint = tint;
  }

  /** Shows the picture in grey. `setGrey` does this for a node with everything below it. */
  set grey(grey: boolean) {
    this.isGrey = grey;
    this.updateSprite();
  }

  onResize(): void {
    this.updateSprite();
  }

  onDestroy(): void {
    this.hold?.release();
    this.cropped?.destroy();
  }

  private get filling(): Filling {
    return this.drawn instanceof Filling ? this.drawn : this.drawWith(new Filling());
  }

  private get shownTexture(): Texture | undefined {
    const texture = this.picture ?? this.standIn;
    return texture && this.isGrey ? greyTexture(texture) : texture;
  }

  private loadPicture(address: string): void {
    let isLate = false;
    const arrive = (texture: Texture) => {
      this.setTexture(texture);
      if (isLate) this.fadeIn();
      this.onReady?.();
    };
    const fail = () => {
      this.address = '';
      this.onFail?.();
    };
    this.hold = textures.load(address, arrive, fail);
    isLate = true;
  }

  private fadeIn(): void {
    stopMotions(this.drawn);
    this.drawn.alpha = 0;
    animate(this.drawn, this).to(FADE_SECONDS, { alpha: 1 }).start();
  }

  private drawWith<T extends Sprite | NineSliceSprite | Filling>(drawn: T): T {
    this.drawn.destroy();
    this.drawn = drawn;
    this.node.addChildAt(drawn, 0);
    this.updateSprite();
    return drawn;
  }

  private setTexture(texture: Texture | undefined): void {
    this.picture = texture;
    this.node.flex!.contentChanged();
    this.updateSprite();
  }

  /** Returns the picture's own size, or a smaller one if there isn't enough room. */
  private measure(room: number): { width: number; height: number } {
    const { shownTexture: shown } = this;
    if (!shown) return { width: 0, height: 0 };
    const scale = Math.min(1, room / shown.width);
    return { width: shown.width * scale, height: shown.height * scale };
  }

  private updateSprite(): void {
    const { drawn, fitting, node } = this;
    const { shownTexture: shown = Texture.EMPTY } = this;
    const scale = fitting === 'contain' ? Math.min(node.width / shown.width, node.height / shown.height) : 0;
    const [width, height] = scale ? [shown.width * scale, shown.height * scale] : [node.width, node.height];
    const before = this.cropped;
    this.cropped = fitting === 'cover' && width && height ? cropTexture(shown, width / height) : undefined;
    drawn.texture = this.cropped ?? shown;
    drawn.setSize(width, height);
    drawn.position.set((node.width - width) / 2, (node.height - height) / 2);
    before?.destroy();
  }
}

/** Cuts the middle out of a picture, in the proportions of a box. */
function cropTexture({ source, frame }: Texture, proportions: number): Texture {
  const width = Math.min(frame.width, frame.height * proportions);
  const height = width / proportions;
  const [x, y] = [frame.x + (frame.width - width) / 2, frame.y + (frame.height - height) / 2];
  return new Texture({ source, frame: new Rectangle(x, y, width, height) });
}
