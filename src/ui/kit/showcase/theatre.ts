import { Graphics } from 'pixi.js';
import { Component } from '../../../engine/component';
import { move, stopMotions } from '../../../engine/motion';
import { Node } from '../../../engine/node';
import type { Touch, TouchListener } from '../../../engine/touch/touch';
import { motion } from '../appear';
import { SkinSprite } from '../skin-sprite';
import type { QualityId } from '../theme';
import { Motes } from './motes';
import { GROUND, Scenery } from './scenery';

const RADIUS = 18;
const LARGEST = 3.4;
/** How far the nearest layer goes aside under a finger that goes so far. */
const DEPTH = 48;
const WAY = 260;
/** From here on a pull turns the figure. */
const PULL = 0.3;
const TURN = 0.11;

/**
 * A theatre of cut paper with a round stage for one figure. Its layers go aside under the finger, each one as far as it is
 * near, and the figure turns to where it is pulled.
 */
export class Theatre extends Component implements TouchListener {
  /** Pixels a second in which the landscape goes by, for whoever walks. */
  speed = 0;
  /** Where a figure stands, as large as there is room for it. */
  readonly place = new Node('figure');
  /** −1 to 1: how far the layers stand aside. */
  lean = 0;
  private readonly scenery = new Scenery();
  private readonly opening = new Graphics();
  private readonly frame = new SkinSprite('window');
  private readonly motes = new Motes();
  private way = 0;
  private usual = 162;
  private giants = 0;

  constructor(node?: Node) {
    super(node);
    this.scenery.mask = this.opening;
    this.node.addChild(this.opening, this.scenery, this.frame, this.place, this.motes.node);
    this.mood = 3;
  }

  /** The evening of a quality. */
  set mood(quality: QualityId) {
    this.scenery.mood = quality;
  }

  /** Without the round stage there is room for many. */
  set isOpen(isOpen: boolean) {
    this.scenery.isOpen = isOpen;
  }

  /** How high figures usually are, in sizes of their models. The tallest hats look out over the frame. */
  set tall(tall: number) {
    this.usual = tall;
    this.measure();
  }

  /** The height of the model that has come: giants are shown smaller. */
  set giant(height: number) {
    this.giants = height * 1.1;
    this.measure();
  }

  override onResize(width: number, height: number): void {
    this.opening.clear().roundRect(0, 0, width, height, RADIUS).fill('#FFFFFF');
    this.frame.fit(width, height);
    this.scenery.fill(width, height);
    this.motes.setRoom(width, height);
    this.measure();
    this.settle();
  }

  override update(seconds: number): void {
    this.way += seconds * this.speed;
    this.scenery.turnRays(seconds);
    this.motes.drift(seconds);
    this.settle();
  }

  override onDestroy(): void {
    this.scenery.destroy();
  }

  onTouchStart(): void {
    stopMotions(this);
  }

  onTouchMove({ x, startX }: Touch): void {
    this.lean = Math.max(-1, Math.min(1, (x - startX) / WAY));
    if (Math.abs(this.lean) > PULL) this.face(Math.sign(this.lean));
  }

  onTouchEnd(): void {
    move<Theatre>(this, this).to(0.4, { lean: 0 }, 'backOut').start();
  }

  onTouchCancel(): void {
    this.onTouchEnd();
  }

  private measure(): void {
    const scale = Math.min(LARGEST, (this.node.height - GROUND) / Math.max(this.usual, this.giants));
    this.place.scale.set(scale);
  }

  /** Like a figure of paper: narrow for a moment, then seen from its other side. */
  private face(side: number): void {
    const { scale } = this.place;
    const goal = side * scale.y;
    if (Math.sign(scale.x) === side) return;
    stopMotions(scale);
    scale.x = motion.isReduced ? goal : -goal;
    if (motion.isReduced) return;
    move(scale, this.place)
      .to(TURN, { x: goal * 0.04 }, 'quadIn')
      .to(TURN, { x: goal }, 'quadOut')
      .start();
  }

  private settle(): void {
    const { width, height } = this.node;
    const aside = this.lean * DEPTH;
    this.scenery.shift(aside, this.way);
    this.place.position.set(width / 2 + aside * 0.6, height - GROUND + 6);
  }
}
