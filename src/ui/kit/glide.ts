import { Component } from '../../engine/component';
import { stage } from '../../engine/game';
import { move, stopMotions } from '../../engine/motion';
import { motion } from './appear';

/** Seconds. */
const GLIDE = 0.18;

/** When what stands above makes room, what is in it glides to its new place. */
export class Glide extends Component {
  private y?: number;

  override onEnable(): void {
    this.y = undefined;
  }

  override lateUpdate(): void {
    const { y } = stage.toLocal({ x: 0, y: 0 }, this.node);
    const way = (this.y ?? y) - y;
    this.y = y;
    if (!way || motion.isReduced) return;
    for (const inner of this.node.nodes) {
      stopMotions(inner);
      inner.y += way;
      move(inner).to(GLIDE, { y: 0 }, 'cubicOut').start();
    }
  }
}
