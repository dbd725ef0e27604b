import type { Node } from '../../../engine/node';
import { Box } from '../../../ui/kit/box';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import type { Fighter } from '../../fights/entrants';
import { lookOf } from '../../fights/looks';

/** Height in pixels of a model at map scale, from the feet to the top of the head. */
const MODEL_HEIGHT = 118;
const FIGURE_WIDTH = 62;

/** Full figure of an opponent, which can be tapped. Its position is that of the feet. */
export class Figure extends Box {
  private readonly model = new UserModelComp();

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', width: FIGURE_WIDTH };
    this.node.addChild(this.model.node);
  }

  /** Sets the position of the feet. `tall`: height of the figure; below 0 it faces left. */
  placeFeet(x: number, y: number, tall: number): void {
    const height = Math.abs(tall);
    this.style = { left: x - FIGURE_WIDTH / 2, top: y - height, height };
    this.model.node.position.set(FIGURE_WIDTH / 2, height);
    this.model.node.scale.set(tall / MODEL_HEIGHT, height / MODEL_HEIGHT);
  }

  show(fighter: Fighter): void {
    this.name = fighter.name;
    const look = lookOf(fighter);
    this.model.clearFigure();
    if (look) this.model.showPlayer(look);
  }
}
