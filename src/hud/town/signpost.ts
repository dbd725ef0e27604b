import { Component } from '../../engine/component';
import { Node } from '../../engine/node';
import type { Sprite } from '../../engine/pictures/sprite';
import { Pressable } from '../../engine/touch/pressable';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { color } from '../../ui/kit/theme';
import type { House } from './house';
import './skins';

export type Side = 'left' | 'right';

export const SIDE = 68;
const FACE = 60;

/** Shows a house beyond the edge where something waits. A tap leads there. */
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
    seal.position.set(SIDE - 18, -6);
    face.anchor.set(0.5);
    face.position.set(SIDE / 2);
    face.scale.set(FACE / Math.max(face.width, face.height));
    this.arrow.tint = color.gold1;
    button.node.setSize(SIDE);
    button.node.addChild(this.arrow, new SkinSprite('signpost', SIDE, SIDE), face, seal);
    this.node.addChild(button.node);
    this.visible = false;
  }

  /** Stands at that place, for a house on that side. */
  standAt(x: number, y: number, side: Side): void {
    const isLeft = side === 'left';
    this.node.position.set(x, y);
    this.arrow.scale.x = isLeft ? -1 : 1;
    this.arrow.position.set(isLeft ? -7 : SIDE + 7, SIDE / 2 - 11);
  }
}
