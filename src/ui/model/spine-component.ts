import { ActionType } from '../../core/constants/action-type';
import { DIR } from '../../core/constants/codes';
import { LayerSelf } from '../../core/constants/const';
import { MyLog } from '../../core/my-log';
import { MyComponent } from '../../core/start/my-component';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { Node } from '../../engine/node';
import { DownloadRank } from '../../engine/pictures/download-queue';
import { type PlayOptions, Skeleton } from '../../engine/skeleton/skeleton';
import { FlashSpine } from './flash-spine';
import { SpineDataManager } from './spine-data-manager';

interface ActOptions extends Pick<PlayOptions, 'loop' | 'seconds' | 'onEnd'> {
  /** One of `DIR`. The model itself only looks to the right, or mirrored to the left. */
  dir?: number;
}

/** How long an animation goes on: for a number of cycles, or until a time of the server's clock. */
type LoopRule = { loop: boolean | number; until?: number };

const LoopMode = { times: 0, duration: 1 } as const;

const { WALK, STAND, SKILL1, FLY, IDLE_FLY, LIAN_CHUO, LIAN_CHUO_RUN } = ActionType;
/** Actions that go on until another one begins. Requesting the same one again doesn't restart it. */
const LASTING_ACTIONS = new Set<string>([WALK, STAND, SKILL1, FLY, IDLE_FLY, LIAN_CHUO, LIAN_CHUO_RUN]);
const MOVE_ACTIONS = new Set<string>([WALK, FLY, LIAN_CHUO_RUN]);

const HIT_TINT = '#FF8A8A';
/** Minimum size in stage pixels of the area that reacts to a finger. */
const MIN_TOUCH_SIZE = 80;
const DEFAULT_HEIGHT = 100;

/** Shows a model by its path, such as `monster/wolf`, and plays its animations. */
export class SpineComponent extends MyComponent {
  readonly skeleton = new Skeleton(this.node);
  /** Only stored here: the parent decides in which order things are drawn. */
  layer: number = LayerSelf.scene;
  resId = '';
  skinName = '';
  /** Action that was started last. */
  action = '';
  dir: number = DIR.DIR_UP;
  /** Called when an animation that `playAni` has started is over. */
  onActionEnd?: (action: string) => void;
  onWalkStepEnd?: () => void;
  /** Priority of the model's download. */
  protected readonly rank: DownloadRank = DownloadRank.world;
  private loopRule?: LoopRule;
  private onLoaded?: () => void;
  /** Action that starts as soon as the model has loaded. */
  protected firstAction = '';
  private onCycleEnd?: () => void;
  private flash?: FlashSpine;
  private color = '#FFFFFF';

  /** Creates the component on a new node below `parent`. */
  static create<T extends SpineComponent>(this: new () => T, parent?: Node): T {
    const comp = new this();
    parent?.addChild(comp.node);
    return comp;
  }

  constructor(node: Node = new Node()) {
    super(node);
    this.skeleton.store = {
      load: (path, ready, failed) => SpineDataManager.loadSpine(path, ready, failed, { rank: this.rank }),
    };
    this.skeleton.onReady = () => this.handleModelLoaded();
    this.skeleton.onFail = () => this.handleMissingModel();
    this.skeleton.onCycle = () => this.handleCycleEnd();
  }

  /** Name of the animation that is playing, or that will as soon as the model has loaded. */
  protected get isPlayingName(): string {
    return this.skeleton.animation;
  }

  /**
   * Loads another model; the previous one stays until then. `loaded` runs at once if the model is there already. Of a
   * list only the first name is used, as the model's files name their own pictures.
   */
  updateModel(model: string | readonly string[], skin = '', loaded?: (comp: this) => void, action = ''): void {
    const path = typeof model === 'string' ? model : (model[0] ?? '');
    const skinName = skin || 'default';
    const isShown = path === this.resId && this.skeleton.isReady;
    if (isShown && skinName === this.skinName && action && action === this.isPlayingName) return;
    this.resId = path;
    this.skinName = skinName;
    this.firstAction = action;
    this.onLoaded = loaded && (() => loaded(this));
    if (isShown) this.handleModelLoaded();
    else this.skeleton.src = path;
  }

  /** Starts an action: at once, or as soon as the model has loaded. */
  playAction(action: string, { loop, seconds, dir = this.dir, onEnd }: ActOptions = {}): void {
    const isState = LASTING_ACTIONS.has(action);
    this.loopRule = undefined;
    this.firstAction = '';
    this.dir = dir;
    if (MOVE_ACTIONS.has(action)) this.updateDirection();
    this.onCycleEnd = action === LIAN_CHUO && seconds === undefined ? onEnd : undefined;
    if (isState && seconds === undefined && action === this.isPlayingName) return;
    this.action = action;
    this.skeleton.play(action, { loop: isState || loop, seconds, restart: !isState, onEnd });
  }

  /** Like `playAction`, but repeated as `setLoop` has set. An empty name freezes the model. */
  playAni(action: string, dir?: number, missing?: () => void): void {
    const { loop, until } = this.loopRule ?? { loop: false };
    const seconds = until === undefined ? undefined : (until - SvrTimeUtils.getSvrTime()) / 1000;
    this.playAction(action, { loop, seconds, dir, onEnd: () => action && this.onActionEnd?.(action) });
    if (!action || (this.skeleton.isReady && !this.findAnim(action))) missing?.();
  }

  /**
   * Sets how long the next animation plays: `count` cycles, once (0), endlessly (below 0), or in mode 1 for `duration`
   * milliseconds.
   */
  setLoop(count: number, mode: number = LoopMode.times, duration = 0): void {
    const until = mode === LoopMode.duration ? SvrTimeUtils.getSvrTime() + duration : undefined;
    this.loopRule = { loop: count < 0 || count, until };
  }

  /** Ends an endless animation with its current cycle, and one that plays for a fixed time at once. */
  setAnimStop(): void {
    this.onCycleEnd = undefined;
    this.skeleton.finish();
  }

  /** Changes the speed of the current cycle. */
  setTimeScale(scale = 1, reset = false): void {
    if (reset) this.skeleton.timeScale = 1;
    else if (this.findAnim(this.action)) this.skeleton.timeScale = scale;
  }

  changeSkin(skin: string): void {
    if (this.skeleton.data) this.skinName = this.skeleton.skin = skin;
    else MyLog.log(this.name, '  变更skin 失败');
  }

  findAnim(name: string) {
    return this.skeleton.findAnimation(name);
  }

  findSlot(name: string) {
    return this.skeleton.findSlot(name);
  }

  /** Replaces the picture of a slot until another model is loaded. The caller has to hold the picture. */
  setSlotTexture(slot: string, picture?: Parameters<Skeleton['setSlotPicture']>[1]): void {
    if (!slot || !picture || !this.skeleton.data) return;
    if (this.findSlot(slot)) this.skeleton.setSlotPicture(slot, picture);
    else MyLog.error('SpineComponent  setSlotTexture  slot is null', this.resId, slot);
  }

  getModelHeight(): number {
    return this.skeleton.data?.height || DEFAULT_HEIGHT;
  }

  /** Height of the model in its current pose, with hat and horns. */
  getWornHeight(): number {
    return this.skeleton.topHeight || DEFAULT_HEIGHT;
  }

  getModelWidth(): number {
    return this.skeleton.data?.width ?? 0;
  }

  /** Tints the whole model. */
  setColor(color: string): void {
    this.color = color;
    this.updateTint();
  }

  /** Lets the model flash after a delay in seconds, when the hit that causes it is seen. */
  doFlash(delay = 0): void {
    this.flash ??= Object.assign(new FlashSpine(this.node), { onChange: () => this.updateTint() });
    this.flash.startFlash(delay);
  }

  stopFlash(): void {
    this.flash?.stopFlash();
  }

  /** Whether a point of the stage lies on the model, or near enough for a finger. */
  hitTest(point: { x: number; y: number }): boolean {
    const { node } = this;
    const { a, b, c, d } = node.getGlobalTransform();
    const { x, y } = node.toLocal(point);
    const isWithin = (at: number, size: number, scale: number) =>
      Math.abs(at - size / 2) <= Math.max(size, MIN_TOUCH_SIZE / scale) / 2;
    return isWithin(x, node.width, Math.hypot(a, b)) && isWithin(y, node.height, Math.hypot(c, d));
  }

  dispose(): void {
    this.destroy();
  }

  /** Called when there is no such model. */
  protected handleMissingModel(): void {
    if (this.firstAction) this.playAni(this.firstAction);
  }

  private handleModelLoaded(): void {
    const { skeleton, skinName, firstAction, onLoaded } = this;
    skeleton.skin = skinName;
    if (skinName !== 'default' && !skeleton.data?.findSkin(skinName))
      MyLog.error('SpineComponent --- setSkin error -- path: ', this.resId, '      -- skinName: ', skinName);
    this.onLoaded = undefined;
    if (firstAction) this.playAni(firstAction);
    onLoaded?.();
  }

  private handleCycleEnd(): void {
    this.skeleton.timeScale = 1;
    if (this.action === WALK) this.onWalkStepEnd?.();
    this.onCycleEnd?.();
  }

  private updateDirection(): void {
    const { scale } = this.node;
    scale.x = Math.abs(scale.x) * (this.dir > DIR.DIR_DOWN ? -1 : 1);
  }

  private updateTint(): void {
    this.skeleton.tint = this.flash?.isLit ? HIT_TINT : this.color;
  }
}
