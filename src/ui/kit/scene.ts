import type { Node } from '../../engine/node';
import { fillParent } from './box';
import { Painting } from './painting';
import { SkinSprite } from './skin-sprite';

/** Drawing in a golden frame that fills its parent: a background for figures and things. */
export class Scene extends Painting {
  override radius = 18;
  private readonly frame = this.node.addChild(new SkinSprite('window'));

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    this.frame.fit(width, height);
  }
}
