import { type SkeletonData, Spine, type TrackEntry } from '@esotericsoftware/spine-pixi-v8';
import { type Container, Matrix, type PointData } from 'pixi.js';
import { getRenderer } from '../game';
import { screen } from '../screen';
import { applySkins, type SlotPicture } from './apply-skins';
import { FigurePipe } from './figure-pipe';

/** Position and angle of a bone, relative to its parent bone. Values that aren't given are left to the animation. */
export interface BonePose extends Partial<PointData> {
  /** Angle in degrees. */
  angle?: number;
}

/** Maximum distance from its feet at which a figure draws, in sizes of its model. */
const MAX_DRAWN_DISTANCE_IN_MODEL_SIZES = 2;

/** Animation that a model plays now and then in addition to any other, if it has it. */
const BLINK_ANIMATION = 'blink';
const randomBlinkDelay = (): number => 2 + 4 * Math.random();

const reusedMatrix = new Matrix();

// A renderer that was created before this file was loaded can't draw figures yet.
const renderer = getRenderer();
if (renderer) Object.assign(renderer.renderPipes, { figure: new FigurePipe(renderer) });

/**
 * The visible part of a skeleton, with the clock of its animation. While the figure can't be seen, only the clock runs.
 */
export class Figure extends Spine {
  override readonly renderPipeId = 'figure' as never;
  private entry?: TrackEntry;
  private length = 0;
  private cycles = 0;
  private cyclesDone = 0;
  private isStale = false;
  private untilBlink = randomBlinkDelay();

  constructor(
    skeletonData: SkeletonData,
    private readonly places: ReadonlyMap<string, BonePose>,
  ) {
    super({ skeletonData, autoUpdate: false });
    this.beforeUpdateWorldTransforms = () => this.places.forEach(this.placeBone);
  }

  /** Name of the current animation. Empty once all its cycles are over. */
  get animation(): string {
    return this.entry?.animation?.name ?? '';
  }

  /**
   * Changes skins and pictures. The renderer has to be informed, because it notices parts that move, but no additional
   * ones.
   */
  setSkins(skins: readonly string[], pictures: ReadonlyMap<string, SlotPicture>): void {
    applySkins(this.skeleton, skins, pictures);
    this.update(0);
    if (this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
  }

  /** Plays an animation. If the model doesn't have it, the figure stands still. */
  play(name: string, cycles: number, blend: number): void {
    const animation = name ? this.skeleton.data.findAnimation(name) : null;
    this.state.data.defaultMix = blend;
    if (!animation) this.state.clearTracks();
    this.entry = animation ? this.state.setAnimation(0, animation, true) : undefined;
    // An animation with a single pose has no length, but has to end as well.
    this.length = animation?.duration || Number.EPSILON;
    this.cycles = cycles;
    this.cyclesDone = 0;
    // Otherwise a new figure would be seen in its basic pose for a frame.
    this.update(0);
  }

  /** Lets the animation end after a number of cycles from now on, including the current one. */
  continueFor(cycles: number): void {
    this.cycles = this.cyclesDone + cycles;
  }

  /** Moves the animation on, and returns whether a cycle has ended. The pose may skip a frame, the clock never does. */
  advance(seconds: number, isDue: boolean, isCulled: boolean): boolean {
    const { entry } = this;
    // The last cycle stops at its end instead of starting again.
    if (entry) entry.loop = entry.trackTime + seconds < this.cycles * this.length;
    const isSeen = isDue && this.isInView(isCulled);
    this.isStale = !isSeen;
    if (isSeen) {
      if (entry) this.blink(seconds);
      this.update(seconds);
    } else {
      this.state.update(seconds);
    }
    return !!entry && this.countCycles(entry);
  }

  /** Updates the pose of a figure that was out of view. */
  updatePose(): void {
    if (this.isStale) this.update(0);
    this.isStale = false;
  }

  private blink(seconds: number): void {
    this.untilBlink -= seconds;
    if (this.untilBlink > 0) return;
    this.untilBlink = randomBlinkDelay();
    const { state, skeleton } = this;
    const blink = skeleton.data.findAnimation(BLINK_ANIMATION);
    if (blink) state.setAnimation(1, blink).listener = { complete: () => state.setEmptyAnimation(1) };
  }

  private countCycles({ trackTime }: TrackEntry): boolean {
    const cycles = Math.floor(trackTime / this.length);
    if (cycles <= this.cyclesDone) return false;
    this.cyclesDone = cycles;
    if (cycles >= this.cycles) this.entry = undefined;
    return true;
  }

  private isInView(isCulled: boolean): boolean {
    const { width, height } = this.skeleton.data;
    const size = Math.max(width, height);
    // Bones that are positioned by the game may reach anywhere.
    if (!size || this.places.size) return true;
    for (let at: Container | null = this; at; at = at.parent) if (at.culled) return false;
    if (isCulled) return true;
    const { a, b, c, d, tx, ty } = this.getGlobalTransform(reusedMatrix, false);
    const reach =
      MAX_DRAWN_DISTANCE_IN_MODEL_SIZES * size * Math.max(Math.abs(a) + Math.abs(b), Math.abs(c) + Math.abs(d));
    return tx > -reach && ty > -reach && tx < screen.width + reach && ty < screen.height + reach;
  }

  private readonly placeBone = ({ x, y, angle }: BonePose, name: string): void => {
    const pose = this.skeleton.findBone(name)?.pose;
    if (!pose) return;
    if (x !== undefined) pose.x = x;
    // In models `y` points upwards.
    if (y !== undefined) pose.y = -y;
    if (angle !== undefined) pose.rotation = -angle;
  };
}
