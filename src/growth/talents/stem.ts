import { Component } from '../../engine/component';
import { SkinSprite } from '../../ui/kit/skin-sprite';

const STEM_WIDTH = 10;
const PIECE_GAP = 5;

/**
 * Line from a talent to the required one above. It has a piece for each required level, golden as far as that talent is
 * learned.
 */
export class Stem extends Component {
  private readonly pieces: SkinSprite[] = [];

  show(length: number, need: number, have: number): void {
    const height = (length - PIECE_GAP * (need - 1)) / need;
    while (this.pieces.length < need) this.pieces.push(this.node.addChild(new SkinSprite('stemOff')));
    for (const [i, piece] of this.pieces.entries()) {
      piece.visible = i < need;
      piece.skin = i < have ? 'stemOn' : 'stemOff';
      piece.fit(STEM_WIDTH, height);
      piece.position.set(-STEM_WIDTH / 2, i * (height + PIECE_GAP));
    }
  }
}
