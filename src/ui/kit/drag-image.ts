import { Sprite, type Texture } from 'pixi.js';
import { Component } from '../../engine/component';
import { move } from '../../engine/motion';
import { Node } from '../../engine/node';
import { vanish } from './appear';
import { SkinSprite } from './skin-sprite';

/** A finger hides what lies right below it: what it carries is larger than it was in its cell. */
const LARGER = 1.25;
const RISE = 0.12;
/** How far the frame stands out from a cell. */
const FRAME = 8;

interface Point {
  x: number;
  y: number;
}

/** What a finger carries, and a frame round the cell over which it holds it. It fills the whole stage. */
export class DragImage extends Component {
  private readonly carried = new Node();
  private readonly frame = new SkinSprite('selection');

  constructor(picture: Texture, side: number) {
    super();
    this.node.ignoresTouch = true;
    this.frame.visible = false;
    const sprite = new Sprite({ texture: picture, anchor: 0.5 });
    sprite.scale.set(Math.min(side / picture.width, side / picture.height));
    this.carried.addChild(sprite);
    this.node.addChild(this.frame, this.carried);
    move(this.carried).to(RISE, { scale: LARGER }, 'backOut').start();
  }

  moveTo({ x, y }: Point): void {
    this.carried.position.set(x, y);
  }

  frameCell(cell?: Node): void {
    this.frame.visible = cell !== undefined;
    if (!cell) return;
    const start = cell.toGlobal({ x: -FRAME, y: -FRAME });
    const end = cell.toGlobal({ x: cell.width + FRAME, y: cell.height + FRAME });
    this.frame.position.set(start.x, start.y);
    this.frame.fit(end.x - start.x, end.y - start.y);
  }

  leave(): void {
    this.frame.visible = false;
    vanish(this.carried, 'seal', () => this.destroy());
  }
}
