import type { Node } from '../../../engine/node';
import { Box } from '../../../ui/kit/box';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import type { Fighter } from '../../fights/entrants';
import { lookOf } from '../../fights/looks';

/** From the feet to the top of a head, when a model is as large as on maps. */
const TALL = 118;
const WIDE = 62;

/** An opponent in full figure, who may be touched. His place is where his feet stand. */
export class Figure extends Box {
  private readonly model = new UserModelComp();

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', width: WIDE };
    this.node.addChild(this.model.node);
  }

  /** `tall`: how high he is here; below 0 he looks to the left. */
  stand(x: number, y: number, tall: number): void {
    const height = Math.abs(tall);
    this.style = { left: x - WIDE / 2, top: y - height, height };
    this.model.node.position.set(WIDE / 2, height);
    this.model.node.scale.set(tall / TALL, height / TALL);
  }

  show(fighter: Fighter): void {
    this.name = fighter.name;
    const look = lookOf(fighter);
    this.model.leave();
    if (look) this.model.showPlayer(look);
  }
}
