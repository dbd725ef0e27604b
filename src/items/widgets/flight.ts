import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from '../../ui/kit/appear';
import { type CellContent, ItemCell } from '../../ui/kit/item-cell';

const SECONDS = 0.24;
/** It rises from its bag while it flies. */
const LARGER = 1.2;

const placeOf = (node: Node) => {
  const { x, y } = stage.toLocal({ x: 0, y: 0 }, node);
  return { x, y };
};

/** A piece that flies to the other side, and waits there until it is known whether it may stay. */
export class Flight {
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
    this.home = placeOf(from);
    this.node = make(ItemCell, { content, selected: true }).node;
    this.node.ignoresTouch = true;
    this.node.position.copyFrom(this.home);
    stage.addChild(this.node);
    this.fly(placeOf(to), () => {
      this.isUnderWay = false;
      if (this.isSettled) this.end();
    });
  }

  /** It lies in its new place. */
  settle(): void {
    this.isSettled = true;
    if (!this.isUnderWay) this.end();
  }

  /** It may not: it goes back to where it was, unless nobody waits for it any more. */
  turnRound(): void {
    if (!this.node.isValid) return;
    stopMotions(this.node);
    this.fly(this.home, () => this.end());
  }

  private fly(aim: { x: number; y: number }, onLand: () => void): void {
    const { node } = this;
    move(node)
      .together(
        move(node).to(motion.isReduced ? 0 : SECONDS, aim, 'cubicOut'),
        move(node)
          .to(SECONDS / 2, { scale: motion.isReduced ? 1 : LARGER }, 'quadOut')
          .to(SECONDS / 2, { scale: 1 }, 'quadIn'),
      )
      .call(onLand)
      .start();
  }

  private end(): void {
    if (!this.node.isValid) return;
    this.node.destroy();
    this.onEnd();
  }
}
