import { Sprite, Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Drawing } from './art/drawing';
import { drawingTexture } from './textures';

/** A drawing that fills its box, painted anew for each size. */
export class Painting extends Component {
  /** Of its corners. */
  radius = 0;
  private readonly picture = this.node.addChild(new Sprite());
  private compose?: (width: number, height: number) => Drawing;

  /** Composes the picture for a box of that size. */
  set makeDrawing(compose: (width: number, height: number) => Drawing) {
    this.compose = compose;
    this.onResize(this.node.width, this.node.height);
  }

  onResize(width: number, height: number): void {
    this.clear();
    if (width && height && this.compose) {
      this.picture.texture = drawingTexture(this.compose(width, height), width, height, this.radius);
    }
  }

  onDestroy(): void {
    this.clear();
  }

  private clear(): void {
    const { texture } = this.picture;
    this.picture.texture = Texture.EMPTY;
    if (texture !== Texture.EMPTY) texture.destroy(true);
  }
}
