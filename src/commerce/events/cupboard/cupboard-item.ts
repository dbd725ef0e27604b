import { Component } from '../../../engine/component';
import { animate, stopMotions } from '../../../engine/motion';
import { Sprite } from '../../../engine/pictures/sprite';
import { motion } from '../../../ui/kit/appear';
import type { IconName } from '../../../ui/kit/icon-names';
import { iconTexture } from '../../../ui/kit/textures';
import './icons';

/** Icons of the items, by the server's numbers. */
const itemIcons: readonly IconName[] = ['sock', 'spoon', 'candle', 'nightcap', 'mouse'];
export const ITEM_SIZE = 90;

const ITEM_RISE_SECONDS = 0.08;
const ITEM_FLIGHT_SECONDS = 0.14;
const ITEM_LANDING_SECONDS = 0.06;
/** Seconds from the start of an item's flight until the item stands still. */
export const ITEM_ARRIVAL_SECONDS = ITEM_FLIGHT_SECONDS + ITEM_LANDING_SECONDS;
/** Height of the flight above the direct line. */
const ITEM_FLIGHT_HEIGHT = 46;

/** Position of an item's foot, and the item's scale there. */
export interface ItemPosition {
  x: number;
  y: number;
  scale: number;
}

/** Item in the cupboard. Created once, and then moved from shelf to shelf. */
export class CupboardItem extends Component {
  private source: ItemPosition = { x: 0, y: 0, scale: 1 };
  private goal = this.source;
  private arc = 0;
  private way = 1;

  constructor(readonly kind: string) {
    super();
    const picture = new Sprite({ texture: iconTexture(itemIcons[Number(kind)]!, ITEM_SIZE), anchor: { x: 0.5, y: 1 } });
    this.node.addChild(picture);
  }

  /** Moves the item to another position. A movement that is still running ends at once. */
  moveTo(goal: ItemPosition, how: 'rises' | 'flies' | 'jumps'): void {
    if (goal.x === this.goal.x && goal.y === this.goal.y) return;
    const { x, y, scale } = this.node;
    this.source = { x, y, scale: scale.x };
    this.goal = goal;
    this.arc = how === 'flies' ? ITEM_FLIGHT_HEIGHT : 0;
    stopMotions(this);
    if (how === 'jumps' || motion.isReduced) {
      this.part = 1;
      return;
    }
    this.part = 0;
    if (how === 'rises') animate<CupboardItem>(this).to(ITEM_RISE_SECONDS, { part: 1 }, 'quadOut').start();
    else
      animate<CupboardItem>(this)
        .to(ITEM_FLIGHT_SECONDS, { part: 1 }, 'sineInOut')
        .call(() => this.node.scale.set(goal.scale * 1.1, goal.scale * 0.84))
        .together(animate(this.node).to(ITEM_LANDING_SECONDS, { scale: goal.scale }))
        .start();
  }

  /** Share of the movement that is done, from 0 to 1. */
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
