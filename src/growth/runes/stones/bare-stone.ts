import { Component } from '../../../engine/component';
import { Sprite } from '../../../engine/pictures/sprite';
import type { QualityId } from '../../../ui/kit/theme';
import { stoneTexture } from './stone';

const STONE_SIZE = 52;

/** Small stone without a picture. It stands for all runes of a quality. */
export class BareStone extends Component {
  set quality(quality: QualityId) {
    this.style = { width: STONE_SIZE, height: STONE_SIZE };
    this.node.addChild(
      new Sprite({ texture: stoneTexture(STONE_SIZE, quality), anchor: 0.5, x: STONE_SIZE / 2, y: STONE_SIZE / 2 }),
    );
  }
}
