import { ActionType } from '../../core/constants/action-type';
import { DIR } from '../../core/constants/codes';
import { LayerSelf } from '../../core/constants/const';
import { MyLog } from '../../core/my-log';
import { MyComponent } from '../../core/start/my-component';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { Node } from '../../engine/node';
import { Rank } from '../../engine/pictures/line';
import { type PlayOptions, Skeleton } from '../../engine/skeleton/skeleton';
import { FlashSpine } from './flash-spine';
import { SpineDataManager } from './spine-data-manager';

interface Act extends Pick<PlayOptions, 'loop' | 'seconds' | 'onEnd'> {
  /** `DIR`: where it goes. The model itself only looks to the right, or mirrored to the left. */
  dir?: number;
}

/** How long an animation goes on: so many cycles, or until the server's clock says so. */
type Rule = { loop: boolean | number; until?: number };

const LoopMode = { times: 0, duration: 1 } as const;

const { WALK, STAND, SKILL1, FLY, IDLE_FLY, LIAN_CHUO, LIAN_CHUO_RUN } = ActionType;
/** These go on until another one begins, and aren't begun anew when they are asked for again. */
const STATES = new Set<string>([WALK, STAND, SKILL1, FLY, IDLE_FLY, LIAN_CHUO, LIAN_CHUO_RUN]);
const MOVES = new Set<string>([WALK, FLY, LIAN_CHUO_RUN]);

const HIT = '#FF8A8A';
/** In pixels of the stage; a finger isn't more exact. */
const SMALLEST_TOUCH = 80;
const UNKNOWN_HEIGHT = 100;

/** Shows a model by its path, such as `monster/wolf`, and plays its actions. */
export class SpineComponent extends MyComponent {
  readonly skeleton = new Skeleton(this.node);
  /** Only a number to keep: the parent decides what is drawn where. */
  layer: number = LayerSelf.scene;
  resId = '';
  skinName = '';
  /** What was begun last. */
  action = '';
  dir: number = DIR.DIR_UP;
  /** Something that `playAni` has begun is over. */
  onActionEnd?: (action: string) => void;
  onWalkStepEnd?: () => void;
  /** Whose turn it is to be fetched. */
  protected readonly rank: Rank = Rank.world;
  private rule?: Rule;
  private onLoaded?: () => void;
  /** To begin as soon as the model is there. */
  protected firstAction = '';
  private onRound?: () => void;
  private flash?: FlashSpine;
  private color = '#FFFFFF';

  /** On a new node below `parent`. */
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
    this.skeleton.onReady = () => this.arrive();
    this.skeleton.onFail = () => this.miss();
    this.skeleton.onCycle = () => this.endCycle();
  }

  /** What goes on, or will as soon as the model is there. */
  protected get isPlayingName(): string {
    return this.skeleton.animation;
  }

  /**
   * Shows another model; the one before it stays until this one has come. `loaded` runs at once when it is there already.
   * Of a list only the first name counts: the files tell of their pictures themselves.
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
    if (isShown) this.arrive();
    else this.skeleton.src = path;
  }

  /** Begins an action, or lets it begin as soon as the model is there. */
  act(action: string, { loop, seconds, dir = this.dir, onEnd }: Act = {}): void {
    const isState = STATES.has(action);
    this.rule = undefined;
    this.firstAction = '';
    this.dir = dir;
    if (MOVES.has(action)) this.lookAhead();
    this.onRound = action === LIAN_CHUO && seconds === undefined ? onEnd : undefined;
    if (isState && seconds === undefined && action === this.isPlayingName) return;
    this.action = action;
    this.skeleton.play(action, { loop: isState || loop, seconds, restart: !isState, onEnd });
  }

  /** Like `act`, by the rule of `setLoop`. Without a name the model freezes. */
  playAni(action: string, dir?: number, missing?: () => void): void {
    const { loop, until } = this.rule ?? { loop: false };
    const seconds = until === undefined ? undefined : (until - SvrTimeUtils.getSvrTime()) / 1000;
    this.act(action, { loop, seconds, dir, onEnd: () => action && this.onActionEnd?.(action) });
    if (!action || (this.skeleton.isReady && !this.findAnim(action))) missing?.();
  }

  /** For the next animation alone: so many cycles, once (0), for ever (below 0) or, in mode 1, so many milliseconds. */
  setLoop(count: number, mode: number = LoopMode.times, duration = 0): void {
    const until = mode === LoopMode.duration ? SvrTimeUtils.getSvrTime() + duration : undefined;
    this.rule = { loop: count < 0 || count, until };
  }

  /** What goes on for ever ends with its running cycle, what goes on for a time ends at once. */
  setAnimStop(): void {
    this.onRound = undefined;
    this.skeleton.finish();
  }

  /** For the running cycle. */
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

  /** Until another model comes. Whoever puts a picture in holds it. */
  setSlotTexture(slot: string, picture?: Parameters<Skeleton['setSlotPicture']>[1]): void {
    if (!slot || !picture || !this.skeleton.data) return;
    if (this.findSlot(slot)) this.skeleton.setSlotPicture(slot, picture);
    else MyLog.error('SpineComponent  setSlotTexture  slot is null', this.resId, slot);
  }

  getModelHeight(): number {
    return this.skeleton.data?.height || UNKNOWN_HEIGHT;
  }

  /** With hat and horns, as it stands now. */
  getWornHeight(): number {
    return this.skeleton.highest || UNKNOWN_HEIGHT;
  }

  getModelWidth(): number {
    return this.skeleton.data?.width ?? 0;
  }

  /** Tints the whole model. */
  setColor(color: string): void {
    this.color = color;
    this.tint();
  }

  /** After so many seconds, when the hit that causes it is seen. */
  doFlash(delay = 0): void {
    this.flash ??= Object.assign(new FlashSpine(this.node), { onChange: () => this.tint() });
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
      Math.abs(at - size / 2) <= Math.max(size, SMALLEST_TOUCH / scale) / 2;
    return isWithin(x, node.width, Math.hypot(a, b)) && isWithin(y, node.height, Math.hypot(c, d));
  }

  dispose(): void {
    this.destroy();
  }

  /** There is no such model. */
  protected miss(): void {
    if (this.firstAction) this.playAni(this.firstAction);
  }

  private arrive(): void {
    const { skeleton, skinName, firstAction, onLoaded } = this;
    skeleton.skin = skinName;
    if (skinName !== 'default' && !skeleton.data?.findSkin(skinName))
      MyLog.error('SpineComponent --- setSkin error -- path: ', this.resId, '      -- skinName: ', skinName);
    this.onLoaded = undefined;
    if (firstAction) this.playAni(firstAction);
    onLoaded?.();
  }

  private endCycle(): void {
    this.skeleton.timeScale = 1;
    if (this.action === WALK) this.onWalkStepEnd?.();
    this.onRound?.();
  }

  private lookAhead(): void {
    const { scale } = this.node;
    scale.x = Math.abs(scale.x) * (this.dir > DIR.DIR_DOWN ? -1 : 1);
  }

  private tint(): void {
    this.skeleton.tint = this.flash?.isLit ? HIT : this.color;
  }
}
