import { Sprite, Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Drawing } from './art/drawing';
import { drawingTexture } from './textures';

/** A drawing that fills its box, painted anew for each size. */
export class Painting extends Component {
  /** Composes the picture for a box of that size. */
  makeDrawing?: (width: number, height: number) => Drawing;
  private readonly picture = this.node.addChild(new Sprite());

  onResize(width: number, height: number): void {
    this.clear();
    if (width && height && this.makeDrawing) {
      this.picture.texture = drawingTexture(this.makeDrawing(width, height), width, height);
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
