import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Pressable } from '../../engine/touch/pressable';
import { Veil } from '../../ui/kit/float';
import type { UISpineComp } from '../../ui/model/ui-spine-comp';
import { Backdrop } from './backdrop';

/** The pictures of homes and signs, and where in them a character stands. */
const PICTURE = { width: 1000, height: 1500 };
const FEET = { x: 500, y: 960 };

/** Pixels above his feet for each time that he is as large as on the map. */
const ROOM = 208;
/** The pictures reach a little beyond the screen, also while the dialog rises into its place. */
const OVER = 1.05;

/** Where the pictures lie when he stands in the middle, so far from the upper edge and from the lower one. */
export function placeOfHome(width: number, above: number, below: number) {
  const scale = OVER * Math.max(width / PICTURE.width, above / FEET.y, below / (PICTURE.height - FEET.y));
  return {
    left: width / 2 - FEET.x * scale,
    top: above - FEET.y * scale,
    width: PICTURE.width * scale,
    height: PICTURE.height * scale,
  };
}

/** A character before his people's home, with the sign of his vocation behind him. */
export class HeroStage extends Component {
  private readonly far = new Backdrop();
  private readonly sign = new Backdrop();
  private readonly near = new Backdrop();
  private readonly place = new Component();
  private groundHeight = 0;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    for (const picture of [this.far, this.sign, this.near]) picture.style = { position: 'absolute' };
  }

  view = () => [make(Veil, { strength: 1 }), this.far, this.sign, this.near, this.place];

  /** So many times as large as on the map, where there is room for it. */
  largest = 5.2;

  /** How far above the lower edge he stands. */
  set ground(height: number) {
    this.groundHeight = height;
    this.settle();
  }

  /** A touch lets him show what he can do. */
  set figure(figure: UISpineComp) {
    const rest = () => figure.playAni2('idle', -1);
    this.place.children = figure;
    Object.assign(figure.node.addComponent(Pressable), {
      firm: true,
      onTap: () => figure.playAni2('attack', 0, rest),
    });
  }

  show(home: string, sign = ''): void {
    this.far.show(`images/bg/${home}_mh.png`);
    this.near.show(`images/bg/${home}.png`);
    if (sign) this.sign.show(`images/bg/${sign}.png`);
  }

  /** The pictures fill the screen, however it is shaped, and the character stands in its middle. */
  override onResize(): void {
    this.settle();
  }

  private settle(): void {
    const { width, height } = this.node;
    const feet = height - this.groundHeight;
    const box = placeOfHome(width, feet, this.groundHeight);
    for (const picture of [this.far, this.sign, this.near]) picture.style = box;
    this.place.node.scale.set(Math.min(feet / ROOM, this.largest));
    this.place.node.position.set(width / 2, feet);
  }
}
