import type { Animation, Bone, SkeletonData, Slot } from '@esotericsoftware/spine-pixi-v8';
import type { PointData } from 'pixi.js';
import { Component } from '../component';
import { enterFrames, leaveFrames } from '../frame';
import { Node } from '../node';
import type { Hold } from '../pictures/assets';
import type { SlotPicture } from './dress';
import type { BonePlace, Figure } from './figure';
import { Followers } from './followers';
import { type Model, models } from './model';
import { Pace } from './pace';

export interface PlayOptions {
  /** `true` is for ever, a number so many cycles. */
  loop?: boolean | number;
  /** Over after this time, wherever its cycle is then. The figure itself goes on. */
  seconds?: number;
  /** `false` lets a figure go on that does the same already. */
  restart?: boolean;
  /**
   * After the last cycle, or on the next frame when there is no such model or animation. Not when another took over, and
   * never for what has no end.
   */
  onEnd?: () => void;
}

interface Playing {
  animation: string;
  cycles: number;
  isTimed: boolean;
  hasBegun: boolean;
  onEnd?: () => void;
}

interface Request {
  hold?: Hold;
  model?: Model;
}

/**
 * A figure that moves. Its node's rectangle is that of the model, with the feet at `x`, `y`; in a box of the layout it
 * stands in the middle of the lower edge.
 */
export class Skeleton extends Component {
  onReady?: () => void;
  onFail?: () => void;
  /** A cycle of the animation has ended. */
  onCycle?: () => void;
  timeScale = 1;
  /** Seconds in which one animation passes into the next. */
  blend = 0.1;
  /** Seconds after which a model that hasn't come counts as missing. */
  patience = Number.POSITIVE_INFINITY;
  /** Whoever moves with it has the same. */
  pace = new Pace();
  /** Where the models come from. */
  store: Pick<typeof models, 'load'> = models;
  private address = '';
  private request?: Request;
  private hold?: Hold;
  private figure?: Figure;
  private playing?: Playing;
  private skinName = 'default';
  private extras: readonly string[] = [];
  private readonly pictures = new Map<string, SlotPicture>();
  private readonly places = new Map<string, BonePlace>();
  private readonly followers = new Followers(this.node);
  /** Runs on while the figure is hidden: somebody may wait for the end of what it does. */
  private readonly clock = { isStarted: true, update: (seconds: number) => this.advance(seconds) };

  constructor(node = new Node()) {
    super(node);
    enterFrames(this.clock);
  }

  get src(): string {
    return this.address;
  }

  /** The address of the model's files without their endings. The figure before it stays until this one has come. */
  set src(address: string) {
    if (address === this.address) return;
    this.address = address;
    this.request?.hold?.release();
    if (address) this.fetch(address);
    else this.change();
  }

  /** The model that was asked for last is there. */
  get isReady(): boolean {
    return !!this.figure && !this.request;
  }

  /** What the model that is shown can do and wear. */
  get data(): SkeletonData | undefined {
    return this.figure?.skeleton.data;
  }

  /** What the figure does, or will do as soon as it is there; nothing once that is over. */
  get animation(): string {
    return this.playing?.animation ?? this.figure?.animation ?? '';
  }

  /** Plays it for ever. */
  set animation(name: string) {
    this.play(name, { loop: true });
  }

  /** A model without that skin wears its own. */
  set skin(name: string) {
    if (name === this.skinName) return;
    this.skinName = name || 'default';
    if (!this.request) this.dress();
  }

  /** More skins over that one, until another model comes. Those that it doesn't have are left out. */
  set clothes(names: readonly string[]) {
    if (names.join() === this.extras.join()) return;
    this.extras = names;
    this.dress();
  }

  set tint(tint: string | number) {
    this.node.tint = tint;
  }

  /** From its beginning, as soon as the model is there. Without a name the figure freezes. */
  play(animation: string, { loop = 1, seconds, restart = true, onEnd }: PlayOptions = {}): void {
    const isTimed = seconds !== undefined;
    const cycles = loop === true || isTimed ? Number.POSITIVE_INFINITY : Number(loop) || 1;
    const playing: Playing = { animation, cycles, isTimed, hasBegun: false, onEnd };
    this.playing = playing;
    if (isTimed) this.scheduleOnce(() => this.end(playing), seconds);
    if (!this.request) this.begin(restart);
  }

  /** The running cycle becomes the last; what plays for a time is over at once. */
  finish(): void {
    const { playing, figure } = this;
    if (!playing) return;
    playing.cycles = 1;
    const isIdle = playing.hasBegun && !figure?.animation;
    if (playing.isTimed || isIdle) this.scheduleOnce(() => this.end(playing));
    else if (playing.hasBegun) figure?.goOn(1);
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

  /** Pixels from the feet to the top of all that the figure has and wears, as it stands now. */
  get highest(): number {
    this.figure?.freshen();
    return this.figure ? -this.figure.skeleton.getBoundsRect().y : 0;
  }

  /** The point of the stage where a bone is. */
  bonePosition(name: string): PointData | null {
    this.figure?.freshen();
    const bone = this.findBone(name)?.appliedPose;
    return bone ? this.figure!.toGlobal({ x: bone.worldX, y: bone.worldY }) : null;
  }

  /** Holds a bone in a place of its own, whatever the animation says; `null` lets go of it. */
  placeBone(name: string, place: BonePlace | null): void {
    if (place) this.places.set(name, place);
    else if (this.places.delete(name)) this.findBone(name)?.setupPose();
  }

  /**
   * Another picture in a slot, for this figure only and in the frame of the slot's own; `null` brings that back, and so
   * does another model.
   */
  setSlotPicture(slot: string, picture: SlotPicture | null): void {
    if (picture) this.pictures.set(slot, picture);
    else this.pictures.delete(slot);
    this.dress();
  }

  /** Puts something over the figure that goes along with one of its bones. */
  attach({ node }: Component, bone: string): void {
    this.followers.add(node, bone);
  }

  onEnable(): void {
    this.figure?.freshen();
  }

  onResize(): void {
    this.stand();
  }

  onDestroy(): void {
    leaveFrames(this.clock);
    this.request?.hold?.release();
    this.hold?.release();
    this.playing = undefined;
    // It goes with its node: whoever asks later learns that there is none.
    this.figure = undefined;
  }

  private advance(seconds: number): void {
    const { figure, playing, node } = this;
    if (!figure || !node.isLive) return;
    const { isDue, isCulled } = this.pace;
    const cycleEnded = figure.advance(seconds * this.timeScale, node.isShown && isDue, isCulled);
    if (isDue) this.followers.lead(figure.skeleton, figure.position);
    if (!cycleEnded) return;
    this.onCycle?.();
    if (playing?.hasBegun && !figure.animation) this.end(playing);
  }

  private fetch(address: string): void {
    const request: Request = {};
    this.request = request;
    const arrive = (model: Model) => {
      request.model = model;
      this.take(request);
    };
    request.hold = this.store.load(address, arrive, () => this.fail());
    this.take(request);
    if (this.request === request && Number.isFinite(this.patience)) {
      this.scheduleOnce(() => this.giveUp(request), this.patience);
    }
  }

  /** The model may be there before the call that asked for it has come back. */
  private take({ model, hold }: Request): void {
    if (!model || !hold) return;
    this.change(new model.Figure(model.data, this.places), hold);
    this.onReady?.();
  }

  private giveUp(request: Request): void {
    if (this.request !== request) return;
    request.hold?.release();
    this.fail();
  }

  private fail(): void {
    this.address = '';
    this.change();
    this.onFail?.();
  }

  private change(figure?: Figure, hold?: Hold): void {
    this.request = undefined;
    this.figure?.destroy();
    this.figure = figure;
    this.hold?.release();
    this.hold = hold;
    if (figure) this.node.addChildAt(figure, 0);
    this.pictures.clear();
    this.extras = [];
    this.dress();
    this.stand();
    this.begin();
  }

  private dress(): void {
    this.figure?.wear([this.skinName, ...this.extras], this.pictures);
  }

  private stand(): void {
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

  private begin(restart = true): void {
    const { figure, playing } = this;
    if (!playing) return;
    const { animation, cycles } = playing;
    playing.hasBegun = true;
    if (!restart && animation && figure?.animation === animation) figure.goOn(cycles);
    else figure?.play(animation, cycles, this.blend);
    if (!figure?.animation && cycles < Number.POSITIVE_INFINITY) this.scheduleOnce(() => this.end(playing));
  }

  private end(playing: Playing): void {
    if (playing !== this.playing) return;
    this.playing = undefined;
    playing.onEnd?.();
  }
}
