import { type Container, Sprite } from 'pixi.js';
import { Component } from '../../engine/component';
import { move } from '../../engine/motion';
import { Node } from '../../engine/node';
import { vanish } from './appear';
import { roundTexture } from './round';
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
  private readonly ring = new Sprite({ anchor: 0.5 });

  /** The picture has its middle at its own point 0, 0. */
  constructor(picture: Container) {
    super();
    this.node.ignoresTouch = true;
    this.frame.visible = this.ring.visible = false;
    this.carried.addChild(picture);
    this.node.addChild(this.frame, this.ring, this.carried);
    move(this.carried).to(RISE, { scale: LARGER }, 'backOut').start();
  }

  moveTo({ x, y }: Point): void {
    this.carried.position.set(x, y);
  }

  frameCell(cell?: Node, isRound = false): void {
    this.frame.visible = !!cell && !isRound;
    this.ring.visible = !!cell && isRound;
    if (!cell) return;
    const start = cell.toGlobal({ x: -FRAME, y: -FRAME });
    const end = cell.toGlobal({ x: cell.width + FRAME, y: cell.height + FRAME });
    if (isRound) {
      this.ring.texture = roundTexture('readyRing', end.x - start.x);
      this.ring.position.set((start.x + end.x) / 2, (start.y + end.y) / 2);
      return;
    }
    this.frame.position.set(start.x, start.y);
    this.frame.fit(end.x - start.x, end.y - start.y);
  }

  leave(): void {
    this.frameCell();
    vanish(this.carried, 'seal', () => this.destroy());
  }
}
