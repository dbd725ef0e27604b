import { type Container, Sprite } from 'pixi.js';
import { Component } from '../../engine/component';
import { animate } from '../../engine/motion';
import { Node } from '../../engine/node';
import { vanish } from './appear';
import { roundTexture } from './round';
import { SkinSprite } from './skin-sprite';

/** Scale of the dragged picture: larger than in its cell, because the finger hides what lies right below it. */
const CARRIED_SCALE = 1.25;
const RISE_SECONDS = 0.12;
/** Pixels by which the frame stands out from a cell. */
const FRAME_MARGIN = 8;

interface Point {
  x: number;
  y: number;
}

/** Picture that the player drags, and a frame around the cell below it. Fills the whole stage. */
export class DragImage extends Component {
  private readonly carried = new Node();
  private readonly frame = new SkinSprite('selection');
  private readonly ring = new Sprite({ anchor: 0.5 });

  /** The middle of `picture` has to lie at its own point 0, 0. */
  constructor(picture: Container) {
    super();
    this.node.ignoresTouch = true;
    this.frame.visible = this.ring.visible = false;
    this.carried.addChild(picture);
    this.node.addChild(this.frame, this.ring, this.carried);
    animate(this.carried).to(RISE_SECONDS, { scale: CARRIED_SCALE }, 'backOut').start();
  }

  moveTo({ x, y }: Point): void {
    this.carried.position.set(x, y);
  }

  frameCell(cell?: Node, isRound = false): void {
    this.frame.visible = !!cell && !isRound;
    this.ring.visible = !!cell && isRound;
    if (!cell) return;
    const start = cell.toGlobal({ x: -FRAME_MARGIN, y: -FRAME_MARGIN });
    const end = cell.toGlobal({ x: cell.width + FRAME_MARGIN, y: cell.height + FRAME_MARGIN });
    if (isRound) {
      this.ring.texture = roundTexture('readyRing', end.x - start.x);
      this.ring.position.set((start.x + end.x) / 2, (start.y + end.y) / 2);
      return;
    }
    this.frame.position.set(start.x, start.y);
    this.frame.fit(end.x - start.x, end.y - start.y);
  }

  endDrag(): void {
    this.frameCell();
    vanish(this.carried, 'seal', () => this.destroy());
  }
}
