import { Component } from '../../../engine/component';
import { move, stopMotions } from '../../../engine/motion';
import { Sprite } from '../../../engine/pictures/sprite';
import { motion } from '../../../ui/kit/appear';
import type { IconName } from '../../../ui/kit/icon-names';
import { iconTexture } from '../../../ui/kit/textures';
import './icons';

/** In the order in which the server counts them. */
const pictures: readonly IconName[] = ['sock', 'spoon', 'candle', 'nightcap', 'mouse'];
export const SIZE = 90;

/** Seconds. */
const RISE = 0.08;
const FLIGHT = 0.14;
const LANDING = 0.06;
/** Until something that flies stands still. */
export const ARRIVAL = FLIGHT + LANDING;
/** How high above its way it flies. */
const ARC = 46;

/** Where the middle of its foot is, and how large it looks there. */
export interface Spot {
  x: number;
  y: number;
  scale: number;
}

/** Something that lies about in the cupboard. It is made once, and then goes from place to place. */
export class Thing extends Component {
  private source: Spot = { x: 0, y: 0, scale: 1 };
  private goal = this.source;
  private arc = 0;
  private way = 1;

  constructor(readonly kind: string) {
    super();
    const picture = new Sprite({ texture: iconTexture(pictures[Number(kind)]!, SIZE), anchor: { x: 0.5, y: 1 } });
    this.node.addChild(picture);
  }

  /** Whichever way it was on ends here. */
  goTo(goal: Spot, how: 'rises' | 'flies' | 'jumps'): void {
    if (goal.x === this.goal.x && goal.y === this.goal.y) return;
    const { x, y, scale } = this.node;
    this.source = { x, y, scale: scale.x };
    this.goal = goal;
    this.arc = how === 'flies' ? ARC : 0;
    stopMotions(this);
    if (how === 'jumps' || motion.isReduced) {
      this.part = 1;
      return;
    }
    this.part = 0;
    if (how === 'rises') move<Thing>(this).to(RISE, { part: 1 }, 'quadOut').start();
    else
      move<Thing>(this)
        .to(FLIGHT, { part: 1 }, 'sineInOut')
        .call(() => this.node.scale.set(goal.scale * 1.1, goal.scale * 0.84))
        .together(move(this.node).to(LANDING, { scale: goal.scale }))
        .start();
  }

  /** How much of its way lies behind it. */
  get part(): number {
    return this.way;
  }

  set part(part: number) {
    this.way = part;
    const { source, goal, arc } = this;
    const at = (from: number, to: number) => from + (to - from) * part;
    this.node.position.set(at(source.x, goal.x), at(source.y, goal.y) - 4 * arc * part * (1 - part));
    this.node.scale.set(at(source.scale, goal.scale));
  }
}
