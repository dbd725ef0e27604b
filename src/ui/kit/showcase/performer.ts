import { animate, stopMotions } from '../../../engine/motion';
import { UserModelComp } from '../../model/user-model-comp';
import { motion } from '../appear';
import { CAMEO_LAYOUT } from '../art/cameo';
import { Cameo } from './cameo';
import type { Exhibit } from './exhibit';
import { OVERHEAD_HEIGHT, Overhead } from './overhead';
import type { Theatre } from './theatre';

/** Pixels of a model from the ground to the top of most hats. */
const FIGURE_HEIGHT = 146;
/** Models that are longer than this many times their height are scaled down. */
const MAX_LENGTH_RATIO = 1.5;
/** Names of models with hats and horns, which the model's height doesn't include. */
const GREAT_MODEL_PATTERN = /\/great_/;
/** Height of a figure with the texts over its head. */
const HEIGHT_WITH_TEXTS = 256;

/** Figure or portrait on a stage. */
export class Performer {
  private readonly figure: UserModelComp;
  private readonly cameo = new Cameo();
  private readonly overhead = new Overhead();
  private shown = '';

  constructor(private readonly theatre: Theatre) {
    this.figure = UserModelComp.create(theatre.place);
    this.cameo.node.position.set(-CAMEO_LAYOUT.x, -CAMEO_LAYOUT.height + 14);
    theatre.easel.addChild(this.cameo.node, this.overhead.node);
    theatre.onScale = (scale) => {
      this.overhead.node.y = -OVERHEAD_HEIGHT - FIGURE_HEIGHT * scale;
    };
  }

  show({ quality, model = '', size = 1, look, portrait, overhead, level: [level, most] = [0, 0] }: Exhibit): void {
    const { theatre, figure, cameo } = this;
    figure.visible = !portrait && !!(model || look);
    cameo.visible = !!portrait;
    this.overhead.visible = !!overhead;
    if (portrait) cameo.show(portrait, quality, level, most, size);
    if (overhead) {
      theatre.tall = HEIGHT_WITH_TEXTS;
      this.overhead.show(overhead);
    }
    const shown = model || JSON.stringify(look ?? '');
    if (shown === this.shown) return;
    this.shown = shown;
    const ready = () => {
      const height = GREAT_MODEL_PATTERN.test(model) ? figure.getWornHeight() : figure.getModelHeight();
      theatre.modelHeight = Math.max(height, figure.getModelWidth() / MAX_LENGTH_RATIO) / size;
      this.playEntrance();
    };
    if (look) figure.showPlayer(look, ready);
    else figure.play(model, theatre.speed ? 'walk' : 'idle', ready);
  }

  /** Plays the attack animation of the figure. */
  playAttack(): void {
    this.figure.playAttack();
  }

  private playEntrance(): void {
    const { node } = this.figure;
    if (motion.isReduced) return;
    stopMotions(node);
    node.scale.set(0.86);
    animate(node).to(0.24, { scale: 1 }, 'backOut').start();
  }
}
