import { Component } from '../../engine/component';
import { stage } from '../../engine/game';
import { animate, stopMotions } from '../../engine/motion';
import { motion } from './appear';

const GLIDE_SECONDS = 0.18;

/** Lets its children glide to their new position when what stands above them appears or disappears. */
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
      animate(inner).to(GLIDE_SECONDS, { y: 0 }, 'cubicOut').start();
    }
  }
}
