import { move, stopMotions } from '../../../engine/motion';
import { UserModelComp } from '../../model/user-model-comp';
import { motion } from '../appear';
import { CAMEO } from '../art/cameo';
import { Cameo } from './cameo';
import type { Exhibit } from './exhibit';
import { OVERHEAD, Overhead } from './overhead';
import type { Theatre } from './theatre';

/** Pixels of a model from the ground to the top of most hats. */
const HEAD = 146;
/** Whoever is longer than so many times his height is shown smaller. */
const LONGEST = 1.5;
/** The great ones wear hats and horns, which their height doesn't count. */
const GREAT = /\/great_/;
/** How high a figure is with all that is written over him. */
const WITH_WORDS = 256;

/** Whatever stands on a stage: a figure, or a portrait. */
export class Performer {
  private readonly figure: UserModelComp;
  private readonly cameo = new Cameo();
  private readonly overhead = new Overhead();
  private shown = '';

  constructor(private readonly theatre: Theatre) {
    this.figure = UserModelComp.create(theatre.place);
    this.cameo.node.position.set(-CAMEO.x, -CAMEO.height + 14);
    theatre.easel.addChild(this.cameo.node, this.overhead.node);
    theatre.onScale = (scale) => {
      this.overhead.node.y = -OVERHEAD - HEAD * scale;
    };
  }

  show({ quality, model = '', size = 1, look, portrait, overhead, level: [level, most] = [0, 0] }: Exhibit): void {
    const { theatre, figure, cameo } = this;
    figure.visible = !portrait && !!(model || look);
    cameo.visible = !!portrait;
    this.overhead.visible = !!overhead;
    if (portrait) cameo.show(portrait, quality, level, most);
    if (overhead) {
      theatre.tall = WITH_WORDS;
      this.overhead.show(overhead);
    }
    const shown = model || JSON.stringify(look ?? '');
    if (shown === this.shown) return;
    this.shown = shown;
    const ready = () => {
      const height = GREAT.test(model) ? figure.getWornHeight() : figure.getModelHeight();
      theatre.giant = Math.max(height, figure.getModelWidth() / LONGEST) / size;
      this.enter();
    };
    if (look) figure.showPlayer(look, ready);
    else figure.play(model, theatre.speed ? 'walk' : 'idle', ready);
  }

  /** It shows what it can do. */
  act(): void {
    this.figure.strike();
  }

  private enter(): void {
    const { node } = this.figure;
    if (motion.isReduced) return;
    stopMotions(node);
    node.scale.set(0.86);
    move(node).to(0.24, { scale: 1 }, 'backOut').start();
  }
}
