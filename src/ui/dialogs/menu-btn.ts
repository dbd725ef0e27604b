import type { Node } from '../../engine/node';
import { Box } from '../kit/box';
import { RedPointComp } from '../red-dots/red-point-comp';
import { functionDots, openFunction } from './functions';

/** Leads to a function of the game, or tells how to unlock it. What it looks like is up to its children. */
export class MenuBtn extends Box {
  /** The function's id, which begins with "so_". */
  bindSystem = '';
  readonly redPoint = new RedPointComp();

  constructor(node?: Node) {
    super(node);
    this.onTap = () => openFunction(this.bindSystem);
  }

  override onLoad(): void {
    this.redPoint.redPointIdList = functionDots.of(this.bindSystem);
    // It may stand on something else.
    if (!this.redPoint.node.parentNode) this.append(this.redPoint);
  }
}
