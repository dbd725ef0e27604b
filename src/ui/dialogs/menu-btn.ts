import type { Node } from '../../engine/node';
import { Box } from '../kit/box';
import { RedPointComp } from '../red-dots/red-point-comp';
import { featureDots, openFeature } from './features';

/**
 * Button that opens a feature of the game, or tells the player how to unlock it. Its children decide what it looks
 * like.
 */
export class MenuBtn extends Box {
  /** Id of the feature, which begins with "so_". */
  bindSystem = '';
  readonly redPoint = new RedPointComp();

  constructor(node?: Node) {
    super(node);
    this.onTap = () => openFeature(this.bindSystem);
  }

  override onLoad(): void {
    this.redPoint.redPointIdList = featureDots.of(this.bindSystem);
    // The red dot may have been added to another component already.
    if (!this.redPoint.node.parentNode) this.append(this.redPoint);
  }
}
