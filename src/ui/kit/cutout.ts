import { Sprite, Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Drawing } from './art/drawing';
import { drawingTexture } from './textures';

export interface SizedDrawing {
  width: number;
  height: number;
  drawing: Drawing;
}

/** Drawing with a node of its own, so that it can be moved. Its position is the middle of its lower edge. */
export class Cutout extends Component {
  private readonly picture = this.node.addChild(new Sprite({ anchor: { x: 0.5, y: 1 } }));

  set cut({ width, height, drawing }: SizedDrawing) {
    this.clear();
    this.picture.texture = drawingTexture(drawing, width, height);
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
