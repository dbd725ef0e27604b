import { Sprite } from 'pixi.js';
import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Hold } from '../../engine/pictures/assets';
import { SkinSprite } from './skin-sprite';
import { fetchPicture } from './textures';

const SIZE = 96;
const PICTURE = 90;

/** A head in a golden ring, on one of the colours for portraits. */
export class Portrait extends Component {
  private readonly ground = new SkinSprite('portraitInk', SIZE, SIZE);
  private readonly picture = new Sprite({ x: (SIZE - PICTURE) / 2, y: (SIZE - PICTURE) / 2 });
  private hold?: Hold;

  constructor(node?: Node) {
    super(node);
    this.style = { width: SIZE, height: SIZE };
    this.node.addChild(this.ground, this.picture, new SkinSprite('medallionRing', SIZE, SIZE));
  }

  set color(color: 'Teal' | 'Ink' | 'Rose' | 'Gold' | 'Violet' | 'Moss') {
    this.ground.skin = `portrait${color}`;
  }

  /** The address of a square picture. */
  set src(address: string) {
    this.hold?.release();
    this.picture.visible = false;
    const show = (texture: Sprite['texture']) => Object.assign(this.picture, { texture, visible: true });
    this.hold = fetchPicture(address, PICTURE, show, PICTURE / 2);
  }

  onDestroy(): void {
    this.hold?.release();
  }
}
