import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Pressable } from '../../engine/touch/pressable';
import { Veil } from '../../ui/kit/overlays';
import type { UISpineComp } from '../../ui/model/ui-spine-comp';
import { Backdrop } from './backdrop';

/** Size of the background pictures, and the position of the character's feet in them, in pixels. */
const PICTURE_SIZE = { width: 1000, height: 1500 };
const FEET_POSITION = { x: 500, y: 960 };

/** Height in pixels that a character needs above the feet at scale 1, which is the size on the map. */
const HEIGHT_AT_SCALE_1 = 208;
/**
 * Factor by which the pictures are larger than the screen, so that no gap shows while the dialog moves into its
 * position.
 */
const PICTURE_OVERSIZE_FACTOR = 1.05;

/**
 * Area of the pictures for a character in the middle of the screen. `above` and `below` are the distances in pixels
 * from the feet to the upper and lower edge.
 */
export function pictureArea(width: number, above: number, below: number) {
  const scale =
    PICTURE_OVERSIZE_FACTOR *
    Math.max(width / PICTURE_SIZE.width, above / FEET_POSITION.y, below / (PICTURE_SIZE.height - FEET_POSITION.y));
  return {
    left: width / 2 - FEET_POSITION.x * scale,
    top: above - FEET_POSITION.y * scale,
    width: PICTURE_SIZE.width * scale,
    height: PICTURE_SIZE.height * scale,
  };
}

/**
 * Background of the dialogs to create and choose a character: the character in front of the home of the race, with the
 * sign of the class.
 */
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

  /** Maximum scale of the character; 1 is the size on the map. */
  maxFigureScale = 5.2;

  /** Distance in pixels from the lower edge to the character's feet. */
  set ground(height: number) {
    this.groundHeight = height;
    this.layOutStage();
  }

  /** Character on the stage, who attacks when the player taps him. */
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

  /** Fills the screen with the pictures, whatever its shape, and puts the character in the middle. */
  override onResize(): void {
    this.layOutStage();
  }

  private layOutStage(): void {
    const { width, height } = this.node;
    const feet = height - this.groundHeight;
    const box = pictureArea(width, feet, this.groundHeight);
    for (const picture of [this.far, this.sign, this.near]) picture.style = box;
    this.place.node.scale.set(Math.min(feet / HEIGHT_AT_SCALE_1, this.maxFigureScale));
    this.place.node.position.set(width / 2, feet);
  }
}
