import type { Animation, Bone, Slot } from '@esotericsoftware/spine-pixi-v8';
import type { PointData, Texture } from 'pixi.js';
import type { Hold } from '../assets';
import { Component } from '../component';
import type { Node } from '../node';
import { dress } from './dress';
import { type BonePlace, Figure } from './figure';
import { type Model, models } from './model';

interface PlayOptions {
  /** `true` is for ever, a number so many cycles. */
  loop?: boolean | number;
  /** After the last cycle, or on the next frame when there is no such model or animation. Not when another took over. */
  onEnd?: () => void;
}

interface Playing {
  animation: string;
  cycles: number;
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
  /** An event that is keyed in the animation. */
  onEvent?: (name: string) => void;
  timeScale = 1;
  /** Seconds in which one animation passes into the next. */
  blend = 0.1;
  private address = '';
  private request?: Request;
  private hold?: Hold;
  private figure?: Figure;
  private playing?: Playing;
  private skinName = 'default';
  private readonly pictures = new Map<string, Texture>();
  private readonly places = new Map<string, BonePlace>();
  private readonly followers = new Map<Node, string>();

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

  /** Plays it for ever. */
  set animation(name: string) {
    this.play(name, { loop: true });
  }

  /** A model without that skin wears its own. */
  set skin(name: string) {
    this.skinName = name || 'default';
    this.dress();
  }

  set tint(tint: string | number) {
    this.node.tint = tint;
  }

  /** From its beginning, as soon as the model is there. */
  play(animation: string, { loop = 1, onEnd }: PlayOptions = {}): void {
    this.playing = { animation, cycles: loop === true ? Number.POSITIVE_INFINITY : Number(loop) || 1, onEnd };
    if (!this.request) this.begin();
  }

  findAnimation(name: string): Animation | null {
    return (name && this.figure?.skeleton.data.findAnimation(name)) || null;
  }

  findSlot(name: string): Slot | null {
    return (name && this.figure?.skeleton.findSlot(name)) || null;
  }

  findBone(name: string): Bone | null {
    return (name && this.figure?.skeleton.findBone(name)) || null;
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

  /** Another picture in a slot, for this figure only and in the frame of the slot's own; `null` brings that back. */
  setSlotPicture(slot: string, picture: Texture | null): void {
    if (picture) this.pictures.set(slot, picture);
    else this.pictures.delete(slot);
    this.dress();
  }

  /** Puts something over the figure that goes along with one of its bones. */
  attach({ node }: Component, bone: string): void {
    this.node.addChild(node);
    this.followers.set(node, bone);
  }

  update(seconds: number): void {
    const { figure, playing } = this;
    if (!figure) return;
    const cycleEnded = figure.advance(seconds * this.timeScale, !!this.onEvent);
    this.followers.forEach(this.lead);
    if (figure.events.length) for (const event of figure.events.splice(0)) this.onEvent?.(event);
    if (!cycleEnded) return;
    this.onCycle?.();
    if (this.playing === playing && figure.isOver) this.end();
  }

  onResize(): void {
    this.stand();
  }

  onDestroy(): void {
    this.request?.hold?.release();
    this.hold?.release();
    this.playing = undefined;
  }

  private fetch(address: string): void {
    const request: Request = {};
    this.request = request;
    const arrive = (model: Model) => {
      request.model = model;
      this.take(request);
    };
    request.hold = models.load(address, arrive, () => this.fail());
    this.take(request);
  }

  /** The model may be there before the call that asked for it has come back. */
  private take({ model, hold }: Request): void {
    if (!model || !hold) return;
    this.change(new Figure(model.data, this.places), hold);
    this.onReady?.();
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
    this.dress();
    this.stand();
    figure?.update(0);
    this.begin();
  }

  private dress(): void {
    if (this.figure) dress(this.figure.skeleton, this.skinName, this.pictures);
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

  private begin(): void {
    const { figure, playing } = this;
    if (!playing) return;
    figure?.play(playing.animation, playing.cycles, this.blend);
    if (figure && !figure.isOver) return;
    this.scheduleOnce(() => {
      if (this.playing === playing) this.end();
    });
  }

  private end(): void {
    const { playing } = this;
    this.playing = undefined;
    playing?.onEnd?.();
  }

  private readonly lead = (bone: string, follower: Node): void => {
    if (follower.parent !== this.node) {
      this.followers.delete(follower);
      return;
    }
    const pose = this.findBone(bone)?.appliedPose;
    if (!pose) return;
    const { x, y } = this.figure!.position;
    follower.position.set(x + pose.worldX, y + pose.worldY);
    follower.rotation = Math.atan2(pose.c, pose.a);
  };
}
