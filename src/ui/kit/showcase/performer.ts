import { move, stopMotions } from '../../../engine/motion';
import { UISpineComp } from '../../model/ui-spine-comp';
import { motion } from '../appear';
import type { Theatre } from './theatre';

/** The figure on a stage. */
export class Performer {
  private readonly figure: UISpineComp;
  private shown = '';

  constructor(private readonly theatre: Theatre) {
    this.figure = UISpineComp.create(theatre.place);
  }

  show(model: string): void {
    const { theatre, figure } = this;
    if (model === this.shown) return;
    this.shown = model;
    figure.play(model, theatre.speed ? 'walk' : 'idle', () => {
      theatre.giant = figure.getModelHeight();
      this.enter();
    });
  }

  /** It shows what it can do. */
  act(): void {
    const { figure } = this;
    if (figure.findAnim('attack')) figure.playAni2('attack', 0, () => figure.playAni2('idle', -1));
  }

  private enter(): void {
    const { node } = this.figure;
    if (motion.isReduced) return;
    stopMotions(node);
    node.scale.set(0.86);
    move(node).to(0.24, { scale: 1 }, 'backOut').start();
  }
}
