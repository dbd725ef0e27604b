import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { type CellContent, ItemCell } from '../../ui/kit/item-cell';

const FLIGHT_SECONDS = 0.24;
/** Scale in the middle of the flight, so that the item seems to rise. */
const PEAK_SCALE = 1.2;

const positionOnStage = (node: Node) => {
  const { x, y } = stage.toLocal({ x: 0, y: 0 }, node);
  return { x, y };
};

/** Item that flies to another cell, and waits there until the server has answered. */
export class ItemFlight {
  private readonly node: Node;
  private readonly home: { x: number; y: number };
  private isUnderWay = true;
  private isSettled = false;

  constructor(
    content: CellContent,
    from: Node,
    to: Node,
    private readonly onEnd: () => void,
  ) {
    this.home = positionOnStage(from);
    this.node = make(ItemCell, { content, selected: true }).node;
    this.node.ignoresTouch = true;
    this.node.position.copyFrom(this.home);
    stage.addChild(this.node);
    this.flyTo(positionOnStage(to), () => {
      this.isUnderWay = false;
      if (this.isSettled) this.removeFlyingItem();
    });
  }

  /** Ends the flight: the item lies in its new slot. */
  endInNewSlot(): void {
    this.isSettled = true;
    if (!this.isUnderWay) this.removeFlyingItem();
  }

  /** Lets the item fly back, as the move was refused. */
  flyBack(): void {
    if (!this.node.isValid) return;
    stopMotions(this.node);
    this.flyTo(this.home, () => this.removeFlyingItem());
  }

  private flyTo(aim: { x: number; y: number }, onLand: () => void): void {
    const { node } = this;
    animate(node)
      .together(
        animate(node).to(motion.isReduced ? 0 : FLIGHT_SECONDS, aim, 'cubicOut'),
        animate(node)
          .to(FLIGHT_SECONDS / 2, { scale: motion.isReduced ? 1 : PEAK_SCALE }, 'quadOut')
          .to(FLIGHT_SECONDS / 2, { scale: 1 }, 'quadIn'),
      )
      .call(onLand)
      .start();
  }

  private removeFlyingItem(): void {
    if (!this.node.isValid) return;
    this.node.destroy();
    this.onEnd();
  }
}
