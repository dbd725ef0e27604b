import type { Animation, Bone, SkeletonData, Slot } from '@esotericsoftware/spine-pixi-v8';
import type { PointData } from 'pixi.js';
import { Component } from '../component';
import { addFrameListener, removeFrameListener } from '../frame';
import { Node } from '../node';
import type { AssetHold } from '../pictures/assets';
import type { SlotPicture } from './apply-skins';
import type { BonePose, Figure } from './figure';
import { Followers } from './followers';
import { type Model, models } from './model';
import { Pace } from './pace';

export interface PlayOptions {
  /** `true`: plays for ever; a number: plays that many cycles. */
  loop?: boolean | number;
  /** Seconds after which the animation is over, even in the middle of a cycle. The figure itself goes on moving. */
  seconds?: number;
  /** `false` continues the animation if the figure plays it already. */
  restart?: boolean;
  /**
   * Called after the last cycle, or in the next frame if the model or the animation doesn't exist. Not called if
   * another animation has replaced this one, or if it has no end.
   */
  onEnd?: () => void;
}

interface CurrentAnimation {
  animation: string;
  cycles: number;
  isTimed: boolean;
  hasBegun: boolean;
  onEnd?: () => void;
}

interface ModelRequest {
  hold?: AssetHold;
  model?: Model;
}

/**
 * An animated figure. Its node has the size of the model, with the feet at `x`, `y`. In a layout, the figure stands in
 * the middle of the box's lower edge.
 */
export class Skeleton extends Component {
  onReady?: () => void;
  onFail?: () => void;
  /** Called when a cycle of the animation has ended. */
  onCycle?: () => void;
  timeScale = 1;
  /** Seconds of the transition from one animation to the next. */
  blend = 0.1;
  /** Seconds after which a model that hasn't arrived counts as missing. */
  patience = Number.POSITIVE_INFINITY;
  /** Decides in which frames the figure gets a new pose. Figures that move together share a `Pace`. */
  pace = new Pace();
  /** Cache from which models are loaded. */
  store: Pick<typeof models, 'load'> = models;
  private address = '';
  private request?: ModelRequest;
  private hold?: AssetHold;
  private figure?: Figure;
  private playing?: CurrentAnimation;
  private skinName = 'default';
  private extras: readonly string[] = [];
  private readonly pictures = new Map<string, SlotPicture>();
  private readonly places = new Map<string, BonePose>();
  private readonly followers = new Followers(this.node);
  /** Runs on while the figure is hidden, as other code may wait for the end of an animation. */
  private readonly clock = { isStarted: true, update: (seconds: number) => this.advance(seconds) };

  constructor(node = new Node()) {
    super(node);
    addFrameListener(this.clock);
  }

  get src(): string {
    return this.address;
  }

  /** Address of the model's files without their endings. The old figure stays until the new one has arrived. */
  set src(address: string) {
    if (address === this.address) return;
    this.address = address;
    this.request?.hold?.release();
    if (address) this.loadModel(address);
    else this.showFigure();
  }

  /** Whether the model that was set last is shown. */
  get isReady(): boolean {
    return !!this.figure && !this.request;
  }

  /** Data of the shown model, such as its animations, skins and slots. */
  get data(): SkeletonData | undefined {
    return this.figure?.skeleton.data;
  }

  /**
   * Name of the current animation, or of the one that plays as soon as the model has arrived. Empty once it is over.
   */
  get animation(): string {
    return this.playing?.animation ?? this.figure?.animation ?? '';
  }

  /** Plays an animation for ever. */
  set animation(name: string) {
    this.play(name, { loop: true });
  }

  /** Name of the skin. A model that doesn't have it wears its default skin. */
  set skin(name: string) {
    if (name === this.skinName) return;
    this.skinName = name || 'default';
    if (!this.request) this.updateSkins();
  }

  /** Names of more skins over `skin`, until another model is set. Those that the model doesn't have are left out. */
  set clothes(names: readonly string[]) {
    if (names.join() === this.extras.join()) return;
    this.extras = names;
    this.updateSkins();
  }

  set tint(tint: string | number) {
    this.node.tint = tint;
  }

  /** Plays an animation from its beginning, as soon as the model has arrived. Without a name the figure freezes. */
  play(animation: string, { loop = 1, seconds, restart = true, onEnd }: PlayOptions = {}): void {
    const isTimed = seconds !== undefined;
    const cycles = loop === true || isTimed ? Number.POSITIVE_INFINITY : Number(loop) || 1;
    const playing: CurrentAnimation = { animation, cycles, isTimed, hasBegun: false, onEnd };
    this.playing = playing;
    if (isTimed) this.scheduleOnce(() => this.endAnimation(playing), seconds);
    if (!this.request) this.startAnimation(restart);
  }

  /** Ends the animation after the current cycle, or at once if it plays for a given time. */
  finish(): void {
    const { playing, figure } = this;
    if (!playing) return;
    playing.cycles = 1;
    const isIdle = playing.hasBegun && !figure?.animation;
    if (playing.isTimed || isIdle) this.scheduleOnce(() => this.endAnimation(playing));
    else if (playing.hasBegun) figure?.continueFor(1);
  }

  findAnimation(name: string): Animation | null {
    return (name && this.data?.findAnimation(name)) || null;
  }

  findSlot(name: string): Slot | null {
    return (name && this.figure?.skeleton.findSlot(name)) || null;
  }

  findBone(name: string): Bone | null {
    return (name && this.figure?.skeleton.findBone(name)) || null;
  }

  /** Pixels from the feet to the top of everything that the figure has and wears, in its current pose. */
  get topHeight(): number {
    this.figure?.updatePose();
    return this.figure ? -this.figure.skeleton.getBoundsRect().y : 0;
  }

  /** Returns the position of a bone on the stage. */
  bonePosition(name: string): PointData | null {
    this.figure?.updatePose();
    const bone = this.findBone(name)?.appliedPose;
    return bone ? this.figure!.toGlobal({ x: bone.worldX, y: bone.worldY }) : null;
  }

  /** Sets the pose of a bone, whatever the animation says. `null` leaves the bone to the animation again. */
  placeBone(name: string, place: BonePose | null): void {
    if (place) this.places.set(name, place);
    else if (this.places.delete(name)) this.findBone(name)?.setupPose();
  }

  /**
   * Shows another picture in a slot of this figure, in the frame of the slot's own one. `null` restores that, and so
   * does another model.
   */
  setSlotPicture(slot: string, picture: SlotPicture | null): void {
    if (picture) this.pictures.set(slot, picture);
    else this.pictures.delete(slot);
    this.updateSkins();
  }

  /** Adds a component over the figure that follows one of its bones. */
  attach({ node }: Component, bone: string): void {
    this.followers.add(node, bone);
  }

  onEnable(): void {
    this.figure?.updatePose();
  }

  onResize(): void {
    this.placeFigure();
  }

  onDestroy(): void {
    removeFrameListener(this.clock);
    this.request?.hold?.release();
    this.hold?.release();
    this.playing = undefined;
    // The figure is destroyed with its node, and mustn't be used any more.
    this.figure = undefined;
  }

  private advance(seconds: number): void {
    const { figure, playing, node } = this;
    if (!figure || !node.isLive) return;
    const { isDue, isCulled } = this.pace;
    const cycleEnded = figure.advance(seconds * this.timeScale, node.isShown && isDue, isCulled);
    if (isDue) this.followers.moveToBones(figure.skeleton, figure.position);
    if (!cycleEnded) return;
    this.onCycle?.();
    if (playing?.hasBegun && !figure.animation) this.endAnimation(playing);
  }

  private loadModel(address: string): void {
    const request: ModelRequest = {};
    this.request = request;
    const arrive = (model: Model) => {
      request.model = model;
      this.applyModel(request);
    };
    request.hold = this.store.load(address, arrive, () => this.handleFailure());
    this.applyModel(request);
    if (this.request === request && Number.isFinite(this.patience)) {
      this.scheduleOnce(() => this.giveUp(request), this.patience);
    }
  }

  /** Called twice, because the model may arrive before `load` has returned its hold. */
  private applyModel({ model, hold }: ModelRequest): void {
    if (!model || !hold) return;
    this.showFigure(new model.Figure(model.data, this.places), hold);
    this.onReady?.();
  }

  private giveUp(request: ModelRequest): void {
    if (this.request !== request) return;
    request.hold?.release();
    this.handleFailure();
  }

  private handleFailure(): void {
    this.address = '';
    this.showFigure();
    this.onFail?.();
  }

  private showFigure(figure?: Figure, hold?: AssetHold): void {
    this.request = undefined;
    this.figure?.destroy();
    this.figure = figure;
    this.hold?.release();
    this.hold = hold;
    if (figure) this.node.addChildAt(figure, 0);
    this.pictures.clear();
    this.extras = [];
    this.updateSkins();
    this.placeFigure();
    this.startAnimation();
  }

  private updateSkins(): void {
    this.figure?.setSkins([this.skinName, ...this.extras], this.pictures);
  }

  private placeFigure(): void {
    const { figure, node } = this;
    if (!figure) return;
    const { x, y, width, height } = figure.skeleton.data;
    if (node.flex) {
      figure.position.set(node.width / 2, node.height);
    } else if (width && height) {
      figure.position.set(-x, y + height);
      node.setAnchor(-x / width, (y + height) / height);
      node.setSize(width, height);
    }
  }

  private startAnimation(restart = true): void {
    const { figure, playing } = this;
    if (!playing) return;
    const { animation, cycles } = playing;
    playing.hasBegun = true;
    if (!restart && animation && figure?.animation === animation) figure.continueFor(cycles);
    else figure?.play(animation, cycles, this.blend);
    if (!figure?.animation && cycles < Number.POSITIVE_INFINITY) this.scheduleOnce(() => this.endAnimation(playing));
  }

  private endAnimation(playing: CurrentAnimation): void {
    if (playing !== this.playing) return;
    this.playing = undefined;
    playing.onEnd?.();
  }
}
