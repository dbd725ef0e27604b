import { Graphics, GraphicsContext, Matrix } from 'pixi.js';
import { Component } from '../component';
import { addFrameListener, removeFrameListener } from '../frame';
import { Node } from '../node';
import { screen } from '../screen';
import { MIN_DRAG_DISTANCE, type Touch, type TouchListener } from '../touch/touch';
import { ScrollAxis, type ScrollGoal } from './scroll-axis';

/** Seconds in which the content catches up with a mouse wheel. */
const WHEEL_SCROLL_SECONDS = 0.15;

export type ScrollDirection = 'vertical' | 'horizontal' | 'both';
export type ScrollPosition = number | 'start' | 'end';

/** Mask of all scroll views, scaled to the size of each. */
const maskSquare = new GraphicsContext().rect(0, 0, 1, 1).fill('#FFFFFF');

/** Rounds an offset to whole pixels of the device, or texts would blur. */
const roundToDevicePixels = (offset: number): number => -Math.round(offset * screen.resolution) / screen.resolution;

const reduceDistance = (way: number, slack: number): number => Math.sign(way) * Math.max(0, Math.abs(way) - slack);

/** Base of scroll views, lists and page views: a window on content that a finger moves. */
export abstract class Scroller extends Component implements TouchListener {
  readonly content = new Node('content');
  readonly across = new ScrollAxis();
  readonly down = new ScrollAxis();
  onScroll?: () => void;
  /** Called when another page has come into view. */
  onPage?: (page: number) => void;
  protected scrollDirection: ScrollDirection = 'vertical';
  private readonly window = new Graphics(maskSquare);
  /** Frame listener that is only registered while the content moves. */
  private readonly frames = { isStarted: true, update: (seconds: number) => this.advance(seconds) };
  private onceAtRest?: () => void;
  private touch?: Touch;
  private isDragging = false;
  private isMoving = false;
  private shownPage = 0;
  /** Size of a stage pixel inside the scroller, as dialogs may be scaled. */
  private pixel = 1;

  constructor(node?: Node) {
    super(node);
    this.node.clipsTouch = true;
    // A render group moves as a whole, whatever is in it. A mask on the group itself would be drawn in the wrong
    // position.
    this.content.isRenderGroup = true;
    this.node.addChild(this.window, this.content);
    this.node.mask = this.window;
  }

  /** The axis along which the content scrolls: the vertical one if there are two. */
  get mainAxis(): ScrollAxis {
    return this.scrollDirection === 'horizontal' ? this.across : this.down;
  }

  /** Whether the content moves so fast that a touch only stops it. */
  get isMovingFast(): boolean {
    return this.isDragging || this.across.isMovingFast || this.down.isMovingFast;
  }

  get offset(): number {
    return this.mainAxis.offset;
  }

  set offset(offset: number) {
    this.scrollTo(offset);
  }

  /** If the end is in view when the content grows, it stays in view, as in a chat. */
  set stickToEnd(sticks: boolean) {
    this.mainAxis.sticksToEnd = sticks;
  }

  /** Scrolls to a position, or to one on each axis. Can be called before the first layout, too. */
  scrollTo(to: ScrollPosition | { x?: ScrollPosition; y?: ScrollPosition }, seconds = 0): void {
    const { x, y } = typeof to === 'object' ? to : this.mainAxis === this.down ? { y: to } : { x: to };
    if (x !== undefined) this.scrollAxisTo(this.across, x, seconds);
    if (y !== undefined) this.scrollAxisTo(this.down, y, seconds);
  }

  /** Number of the page in view, for content that rests at whole pages. */
  get page(): number {
    return this.mainAxis.page;
  }

  set page(page: number) {
    this.turnToPage(page);
  }

  turnToPage(page: number, seconds = 0): void {
    this.scrollAxis(this.mainAxis, () => page * this.mainAxis.pageSize, seconds);
  }

  /**
   * Scrolls without a finger at a speed in pixels per second, until the speed is set to 0 or the content reaches an
   * end. A finger may interrupt it.
   */
  autoScroll(speed: number, onEnd?: () => void): void {
    this.scrollAxis(this.mainAxis, (from) => from, 0);
    this.mainAxis.drift = speed;
    this.onceAtRest = onEnd;
  }

  /** Scrolls by a distance: starts with `speed` and slows down until the content rests, or until a finger stops it. */
  glideBy(way: number, speed: number, onEnd?: () => void): void {
    this.autoScroll(0, onEnd);
    // The easing starts with three times its average speed.
    this.scrollAxis(this.mainAxis, (from) => from + way, Math.abs((3 * way) / speed));
  }

  onTouchStart(touch: Touch): void {
    const wasLively = this.isMovingFast;
    this.touch = touch;
    this.isDragging = wasLively;
    this.pixel = 1 / this.node.getGlobalTransform(new Matrix(), false).a;
    this.across.startPull(touch.time);
    this.down.startPull(touch.time);
    this.isMoving = false;
    if (wasLively) touch.claim(this);
  }

  onTouchMove(touch: Touch): void {
    if (touch !== this.touch) return;
    if (this.isDragging) this.pullContent(-touch.dx, -touch.dy, touch.time);
    else this.tryToDrag(touch);
  }

  onTouchEnd(touch: Touch): void {
    if (touch !== this.touch) return;
    this.touch = undefined;
    this.isDragging = false;
    this.across.release(touch.time);
    this.down.release(touch.time);
    this.keepMoving();
  }

  onTouchCancel(touch: Touch): void {
    this.onTouchEnd(touch);
  }

  onWheel(x: number, y: number): boolean {
    const rollsAcross = this.scrollByWheel(this.across, x);
    const rollsDown = this.scrollByWheel(this.down, y);
    return rollsAcross || rollsDown;
  }

  onResize(width: number, height: number): void {
    this.window.scale.set(width, height);
    this.updateLengths();
  }

  /** Passes the lengths of the window and of the content to both axes. */
  protected abstract updateLengths(): void;

  /** Moves the content to the current offsets. */
  protected applyOffsets(): void {
    const x = roundToDevicePixels(this.across.offset);
    const y = roundToDevicePixels(this.down.offset);
    if (x === this.content.x && y === this.content.y) return;
    this.content.position.set(x, y);
    this.onScroll?.();
    const { page } = this;
    if (page === this.shownPage) return;
    this.shownPage = page;
    this.onPage?.(page);
  }

  /** Lets the content move on in the next frames, until it is at rest. */
  protected keepMoving(): void {
    if (this.touch) return;
    this.isMoving = true;
    addFrameListener(this.frames);
  }

  protected scrollAxis(axis: ScrollAxis, aim: ScrollGoal, seconds: number): void {
    axis.scrollTo(aim, seconds);
    this.applyOffsets();
    this.keepMoving();
  }

  private advance(seconds: number): void {
    if (!this.isMoving || !this.isValid) {
      removeFrameListener(this.frames);
      return;
    }
    const movesAcross = this.across.advance(seconds);
    const movesDown = this.down.advance(seconds);
    this.isMoving = movesAcross || movesDown;
    this.applyOffsets();
    if (!this.isMoving) this.handleScrollEnd();
  }

  private handleScrollEnd(): void {
    const { onceAtRest } = this;
    this.onceAtRest = undefined;
    this.mainAxis.drift = 0;
    onceAtRest?.();
  }

  private scrollAxisTo(axis: ScrollAxis, to: ScrollPosition, seconds: number): void {
    // The distance counts from where the movement starts, as the content before that may turn out longer than assumed.
    const way = typeof to === 'number' ? to - axis.offset : 0;
    const aims = { start: () => 0, end: () => axis.limit };
    this.scrollAxis(axis, typeof to === 'number' ? (from) => from + way : aims[to], seconds);
  }

  /** Begins to scroll once the finger has moved far enough along an axis. */
  private tryToDrag(touch: Touch): void {
    const x = touch.startX - touch.x;
    const y = touch.startY - touch.y;
    if (!this.scrollsAlong(this.across, x, y) && !this.scrollsAlong(this.down, y, x)) return;
    this.isDragging = true;
    touch.claim(this);
    this.pullContent(reduceDistance(x, MIN_DRAG_DISTANCE), reduceDistance(y, MIN_DRAG_DISTANCE), touch.time);
  }

  private pullContent(x: number, y: number, time: number): void {
    this.across.pull(x * this.pixel, time);
    this.down.pull(y * this.pixel, time);
    this.applyOffsets();
  }

  private scrollByWheel(axis: ScrollAxis, by: number): boolean {
    if (!by || !axis.canMove(by)) return false;
    this.scrollAxisTo(axis, axis.goal + by, WHEEL_SCROLL_SECONDS);
    return true;
  }

  /** Whether a movement of the finger scrolls along this axis. */
  private scrollsAlong(axis: ScrollAxis, way: number, aside: number): boolean {
    if (!axis.followsFinger || Math.abs(way) < MIN_DRAG_DISTANCE) return false;
    if (this.scrollDirection !== 'both' && Math.abs(way) < Math.abs(aside)) return false;
    return axis.canMove(way) || !this.isInsideMovable(axis === this.down ? 'down' : 'across', way);
  }

  /**
   * Whether a scroller around this one can still move in that direction. If this scroller has reached its end, the
   * outer one gets the finger.
   */
  private isInsideMovable(axis: 'across' | 'down', way: number): boolean {
    for (let node = this.node.parentNode; node; node = node.parentNode) {
      if (node.getComponent(Scroller)?.[axis].canMove(way)) return true;
    }
    return false;
  }
}
