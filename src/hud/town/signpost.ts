/*
 * Builds a button that shows a house's picture with an arrow and a seal. The town creates one for
 * each house, and on its updates calls `placeForHouse` and switches `visible`; the signpost itself
 * only reports taps through `onGo`.
 */
import { Component } from '../../engine/component';
import { Node } from '../../engine/node';
import type { Sprite } from '../../engine/pictures/sprite';
import { Pressable } from '../../engine/touch/pressable';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { color } from '../../ui/kit/theme';
import type { House } from './house';
import './skins';

export type SignpostSide = 'left' | 'right';

export const SIGNPOST_SIZE = 68;
const PICTURE_SIZE = 60;

/** Picture of a house beyond the edge of the view where something waits. A tap scrolls to the house. */
export class Signpost extends Component {
  private readonly arrow = new SkinSprite('more', 13, 22);

  constructor(
    readonly house: House,
    face: Sprite,
    onGo: (house: House) => void,
  ) {
    super();
    const button = new Pressable(new Node(`to_${house.name}`));
    button.onTap = () => onGo(house);
    const seal = new SkinSprite('seal', 24, 24);
    seal.position.set(SIGNPOST_SIZE - 18, -6);
    // The sprite comes with its anchor at the foot of the house, which would put it off centre
    // here.
    face.anchor.set(0.5);
    face.position.set(SIGNPOST_SIZE / 2);
    // Fits the longer side: a picture of 200 × 150 is scaled by 0.3 to 60 × 45.
    face.scale.set(PICTURE_SIZE / Math.max(face.width, face.height));
    this.arrow.tint = color.gold1;
    button.node.setSize(SIGNPOST_SIZE);
    // Later children are drawn on top, so the seal covers the face and the face covers the frame.
    button.node.addChild(this.arrow, new SkinSprite('signpost', SIGNPOST_SIZE, SIGNPOST_SIZE), face, seal);
    this.node.addChild(button.node);
    this.visible = false;
  }

  /** Places the signpost for a house on that side. */
  placeForHouse(x: number, y: number, side: SignpostSide): void {
    const isLeft = side === 'left';
    this.node.position.set(x, y);
    // One arrow picture serves both sides, mirrored for the left. It is placed 7 pixels outside
    // the button, at -7 or 68 + 7 = 75.
    this.arrow.scale.x = isLeft ? -1 : 1;
    this.arrow.position.set(isLeft ? -7 : SIGNPOST_SIZE + 7, SIGNPOST_SIZE / 2 - 11);
  }
}
