import { type SkeletonData, Spine, type TrackEntry } from '@esotericsoftware/spine-pixi-v8';
import { type Container, Matrix, type PointData } from 'pixi.js';
import { getRenderer } from '../game';
import { screen } from '../screen';
import { dress, type SlotPicture } from './dress';
import { FigurePipe } from './glow';

/** Where a bone stands on the one that it hangs on. What isn't given is left to the animation. */
export interface BonePlace extends Partial<PointData> {
  /** In degrees. */
  angle?: number;
}

/** So far from its feet a figure may draw, in sizes of its model. */
const REACH = 2;

/** A model that has such an animation plays it now and then, over whatever else it does. */
const BLINK = 'blink';
const secondsToBlink = (): number => 2 + 4 * Math.random();

const matrix = new Matrix();

// A screen that was opened before this file was loaded can't draw figures yet.
const renderer = getRenderer();
if (renderer) Object.assign(renderer.renderPipes, { figure: new FigurePipe(renderer) });

/** The body of a model and its clock. While nothing of it can be seen, only the clock runs on. */
export class Figure extends Spine {
  override readonly renderPipeId = 'figure' as never;
  private entry?: TrackEntry;
  private length = 0;
  private cycles = 0;
  private cyclesDone = 0;
  private isStale = false;
  private untilBlink = secondsToBlink();

  constructor(
    skeletonData: SkeletonData,
    private readonly places: ReadonlyMap<string, BonePlace>,
  ) {
    super({ skeletonData, autoUpdate: false });
    this.beforeUpdateWorldTransforms = () => this.places.forEach(this.placeBone);
  }

  /** What it does; nothing once all cycles are over. */
  get animation(): string {
    return this.entry?.animation?.name ?? '';
  }

  /** There may be more to draw than before, which the renderer has to be told: it looks at moving parts alone. */
  wear(skins: readonly string[], pictures: ReadonlyMap<string, SlotPicture>): void {
    dress(this.skeleton, skins, pictures);
    this.update(0);
    if (this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
  }

  /** Without such an animation the figure stands still. */
  play(name: string, cycles: number, blend: number): void {
    const animation = name ? this.skeleton.data.findAnimation(name) : null;
    this.state.data.defaultMix = blend;
    if (!animation) this.state.clearTracks();
    this.entry = animation ? this.state.setAnimation(0, animation, true) : undefined;
    // A single pose has no length, and still comes to an end.
    this.length = animation?.duration || Number.EPSILON;
    this.cycles = cycles;
    this.cyclesDone = 0;
    // Or a new figure could be seen for a frame as it was built.
    this.update(0);
  }

  /** So many cycles from now on, with the running one. */
  goOn(cycles: number): void {
    this.cycles = this.cyclesDone + cycles;
  }

  /** Tells whether a cycle has ended. The pose may stay as it is for a frame: the clock never does. */
  advance(seconds: number, isDue: boolean, isCulled: boolean): boolean {
    const { entry } = this;
    // The last cycle stays at its end instead of beginning anew.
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

  /** Brings the bones up to date when the figure was out of view. */
  freshen(): void {
    if (this.isStale) this.update(0);
    this.isStale = false;
  }

  private blink(seconds: number): void {
    this.untilBlink -= seconds;
    if (this.untilBlink > 0) return;
    this.untilBlink = secondsToBlink();
    const { state, skeleton } = this;
    const blink = skeleton.data.findAnimation(BLINK);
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
    // Bones that are moved by hand may reach anywhere.
    if (!size || this.places.size) return true;
    for (let at: Container | null = this; at; at = at.parent) if (at.culled) return false;
    if (isCulled) return true;
    const { a, b, c, d, tx, ty } = this.getGlobalTransform(matrix, false);
    const reach = REACH * size * Math.max(Math.abs(a) + Math.abs(b), Math.abs(c) + Math.abs(d));
    return tx > -reach && ty > -reach && tx < screen.width + reach && ty < screen.height + reach;
  }

  private readonly placeBone = ({ x, y, angle }: BonePlace, name: string): void => {
    const pose = this.skeleton.findBone(name)?.pose;
    if (!pose) return;
    if (x !== undefined) pose.x = x;
    // In models y grows upward.
    if (y !== undefined) pose.y = -y;
    if (angle !== undefined) pose.rotation = -angle;
  };
}
