import { Graphics, GraphicsContext, Matrix } from 'pixi.js';
import { Component } from '../component';
import { enterFrames, leaveFrames } from '../frame';
import { Node } from '../node';
import { screen } from '../screen';
import { DRAG_SLACK, type Touch, type TouchListener } from '../touch/touch';
import { type Aim, ScrollAxis } from './scroll-axis';

/** Seconds in which the content catches up with a mouse wheel. */
const WHEEL = 0.15;

export type ScrollDirection = 'vertical' | 'horizontal' | 'both';
export type ScrollPlace = number | 'start' | 'end';

/** All windows are this one, scaled. */
const square = new GraphicsContext().rect(0, 0, 1, 1).fill('#FFFFFF');

/** The content stands on whole pixels of the device, or its texts would blur. */
const sharp = (offset: number): number => -Math.round(offset * screen.resolution) / screen.resolution;

const without = (way: number, slack: number): number => Math.sign(way) * Math.max(0, Math.abs(way) - slack);

/** A window on a content that a finger moves: what scroll views, lists and page views share. */
export abstract class Scroller extends Component implements TouchListener {
  readonly content = new Node('content');
  readonly across = new ScrollAxis();
  readonly down = new ScrollAxis();
  onScroll?: () => void;
  /** Another page has come into view. */
  onPage?: (page: number) => void;
  protected way: ScrollDirection = 'vertical';
  private readonly window = new Graphics(square);
  /** Frames are asked for only while something moves. */
  private readonly frames = { isStarted: true, update: (seconds: number) => this.advance(seconds) };
  private onceAtRest?: () => void;
  private touch?: Touch;
  private isDragging = false;
  private isMoving = false;
  private shownPage = 0;
  /** The size of a pixel of the stage here: dialogs may be scaled. */
  private pixel = 1;

  constructor(node?: Node) {
    super(node);
    this.node.clipsTouch = true;
    // Moves as a whole, whatever is in it. A mask on the group itself would be drawn in the wrong place.
    this.content.isRenderGroup = true;
    this.node.addChild(this.window, this.content);
    this.node.mask = this.window;
  }

  /** The line along which it scrolls; the vertical one if there are two. */
  get main(): ScrollAxis {
    return this.way === 'horizontal' ? this.across : this.down;
  }

  /** A finger that comes down stops it, and touches nothing else. */
  get isLively(): boolean {
    return this.isDragging || this.across.isLively || this.down.isLively;
  }

  get offset(): number {
    return this.main.offset;
  }

  set offset(offset: number) {
    this.scrollTo(offset);
  }

  /** A content that grows while its end is in view keeps it in view, as chats do. */
  set stickToEnd(sticks: boolean) {
    this.main.sticksToEnd = sticks;
  }

  /** Works before the first layout too. */
  scrollTo(to: ScrollPlace | { x?: ScrollPlace; y?: ScrollPlace }, seconds = 0): void {
    const { x, y } = typeof to === 'object' ? to : this.main === this.down ? { y: to } : { x: to };
    if (x !== undefined) this.send(this.across, x, seconds);
    if (y !== undefined) this.send(this.down, y, seconds);
  }

  /** For contents that rest at whole pages. */
  get page(): number {
    return this.main.page;
  }

  set page(page: number) {
    this.turnTo(page);
  }

  turnTo(page: number, seconds = 0): void {
    this.travel(this.main, () => page * this.main.pageSize, seconds);
  }

  /** Scrolls by itself, so many pixels a second, until it is stopped with 0 or meets an end. A finger may interrupt it. */
  autoScroll(speed: number, onEnd?: () => void): void {
    this.travel(this.main, (from) => from, 0);
    this.main.drift = speed;
    this.onceAtRest = onEnd;
  }

  /** Sets off with that speed, slows down and comes to rest after that way, or wherever a finger stops it. */
  run(way: number, speed: number, onEnd?: () => void): void {
    this.autoScroll(0, onEnd);
    // The easing begins three times as fast as it is on the average.
    this.travel(this.main, (from) => from + way, Math.abs((3 * way) / speed));
  }

  onTouchStart(touch: Touch): void {
    const wasLively = this.isLively;
    this.touch = touch;
    this.isDragging = wasLively;
    this.pixel = 1 / this.node.getGlobalTransform(new Matrix(), false).a;
    this.across.hold(touch.time);
    this.down.hold(touch.time);
    this.isMoving = false;
    if (wasLively) touch.claim(this);
  }

  onTouchMove(touch: Touch): void {
    if (touch !== this.touch) return;
    if (this.isDragging) this.pull(-touch.dx, -touch.dy, touch.time);
    else this.catch(touch);
  }

  onTouchEnd(touch: Touch): void {
    if (touch !== this.touch) return;
    this.touch = undefined;
    this.isDragging = false;
    this.across.release(touch.time);
    this.down.release(touch.time);
    this.move();
  }

  onTouchCancel(touch: Touch): void {
    this.onTouchEnd(touch);
  }

  onWheel(x: number, y: number): boolean {
    const rollsAcross = this.roll(this.across, x);
    const rollsDown = this.roll(this.down, y);
    return rollsAcross || rollsDown;
  }

  onResize(width: number, height: number): void {
    this.window.scale.set(width, height);
    this.fit();
  }

  /** Tells the axes how long the window and the content are. */
  protected abstract fit(): void;

  /** Brings what is seen up to date with the offsets. */
  protected draw(): void {
    const x = sharp(this.across.offset);
    const y = sharp(this.down.offset);
    if (x === this.content.x && y === this.content.y) return;
    this.content.position.set(x, y);
    this.onScroll?.();
    const { page } = this;
    if (page === this.shownPage) return;
    this.shownPage = page;
    this.onPage?.(page);
  }

  /** Goes on by itself from the next frame, until it has come to rest. */
  protected move(): void {
    if (this.touch) return;
    this.isMoving = true;
    enterFrames(this.frames);
  }

  protected travel(axis: ScrollAxis, aim: Aim, seconds: number): void {
    axis.travel(aim, seconds);
    this.draw();
    this.move();
  }

  private advance(seconds: number): void {
    if (!this.isMoving || !this.isValid) {
      leaveFrames(this.frames);
      return;
    }
    const movesAcross = this.across.advance(seconds);
    const movesDown = this.down.advance(seconds);
    this.isMoving = movesAcross || movesDown;
    this.draw();
    if (!this.isMoving) this.rest();
  }

  private rest(): void {
    const { onceAtRest } = this;
    this.onceAtRest = undefined;
    this.main.drift = 0;
    onceAtRest?.();
  }

  private send(axis: ScrollAxis, to: ScrollPlace, seconds: number): void {
    // Counted from where it begins: what lies before that may turn out to be longer than thought.
    const way = typeof to === 'number' ? to - axis.offset : 0;
    const aims = { start: () => 0, end: () => axis.limit };
    this.travel(axis, typeof to === 'number' ? (from) => from + way : aims[to], seconds);
  }

  /** Begins to scroll once the finger's way shows that this is meant. */
  private catch(touch: Touch): void {
    const x = touch.startX - touch.x;
    const y = touch.startY - touch.y;
    if (!this.isFor(this.across, x, y) && !this.isFor(this.down, y, x)) return;
    this.isDragging = true;
    touch.claim(this);
    this.pull(without(x, DRAG_SLACK), without(y, DRAG_SLACK), touch.time);
  }

  private pull(x: number, y: number, time: number): void {
    this.across.pull(x * this.pixel, time);
    this.down.pull(y * this.pixel, time);
    this.draw();
  }

  private roll(axis: ScrollAxis, by: number): boolean {
    if (!by || !axis.canMove(by)) return false;
    this.send(axis, axis.goal + by, WHEEL);
    return true;
  }

  /** Whether a finger's way is one that this axis follows. */
  private isFor(axis: ScrollAxis, way: number, aside: number): boolean {
    if (!axis.followsFinger || Math.abs(way) < DRAG_SLACK) return false;
    if (this.way !== 'both' && Math.abs(way) < Math.abs(aside)) return false;
    return axis.canMove(way) || !this.isInsideOf(axis === this.down ? 'down' : 'across', way);
  }

  /** At its end it leaves the finger to one around it that can still go that way. */
  private isInsideOf(axis: 'across' | 'down', way: number): boolean {
    for (let node = this.node.parentNode; node; node = node.parentNode) {
      if (node.getComponent(Scroller)?.[axis].canMove(way)) return true;
    }
    return false;
  }
}
