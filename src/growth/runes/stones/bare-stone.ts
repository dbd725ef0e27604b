import { Component } from '../../../engine/component';
import { Sprite } from '../../../engine/pictures/sprite';
import type { QualityId } from '../../../ui/kit/theme';
import { stoneTexture } from './stone';

const SIZE = 52;

/** A small stone without a picture, standing for all runes of its quality. */
export class BareStone extends Component {
  set quality(quality: QualityId) {
    this.style = { width: SIZE, height: SIZE };
    this.node.addChild(new Sprite({ texture: stoneTexture(SIZE, quality), anchor: 0.5, x: SIZE / 2, y: SIZE / 2 }));
  }
}
