import { EventEmitter, type PointData } from 'pixi.js';
import { Flex } from '../flex';
import { Node, type NodeComponent } from '../node';
import { guard } from '../report';
import { HastyTaps } from './hasty-taps';

/** One finger, from the moment it touches the stage. All places are in design pixels of the stage. */
export interface Touch {
  readonly id: number;
  x: number;
  y: number;
  readonly startX: number;
  readonly startY: number;
  /** The way since the last event. */
  dx: number;
  dy: number;
  /** Milliseconds, as the page counts them. */
  time: number;
  /** The top-most node under the finger when it came down. */
  readonly target: Node;
  /** Whoever answers to the tap: the innermost one takes it, those around it leave it alone. */
  taker?: TouchListener;
  /** From now on the touch belongs to this listener alone; all others are told that it was cancelled. */
  claim(listener: TouchListener): void;
}

/** A component that has one of these is touched with its node; the innermost is told first. */
export interface TouchListener {
  readonly node?: Node;
  onTouchStart?(touch: Touch): void;
  onTouchMove?(touch: Touch): void;
  onTouchEnd?(touch: Touch): void;
  onTouchCancel?(touch: Touch): void;
}

type Hook = Exclude<keyof TouchListener, 'node'>;

/** A component that a mouse wheel turns. */
interface WheelListener {
  /** False when it has no use for it: then it is for what lies round it. */
  onWheel(dx: number, dy: number): boolean;
}

/** How far a finger goes before it drags something, in design pixels. */
export const DRAG_SLACK = 12;

/** Stands for a key among the fingers. Nobody presses it at a place. */
export const KEY = -1;

interface TouchEvents {
  /** Any press on the stage, wherever it lands: once for each. */
  press: [touch: PointData];
  /** A finger has come down and up again without a way: whoever is meant answers next. */
  willTap: [touch: Touch];
  /** The same, and whoever was meant has answered. */
  tap: [touch: Touch];
}

const isListener = (component: NodeComponent): component is NodeComponent & TouchListener =>
  'onTouchStart' in component || 'onTouchMove' in component || 'onTouchEnd' in component;

const isWheelListener = (component: NodeComponent): component is NodeComponent & WheelListener =>
  'onWheel' in component;

/** The top-most touchable node at a point of the stage. */
export function nodeAt(root: Node, point: PointData): Node | null {
  if (!root.visible || root.ignoresTouch) return null;
  root.updateLocalTransform();
  const local = root.localTransform.applyInverse(point);
  const inside = root.containsLocal(local);
  if (root.clipsTouch && !inside) return null;
  for (let i = root.children.length - 1; i >= 0; i--) {
    const child = root.children[i];
    const hit = child instanceof Node ? nodeAt(child, local) : null;
    if (hit) return hit;
  }
  return inside && (root.blocksTouch || root.components.some(isListener)) ? root : null;
}

export const isWithin = (node: Node | null | undefined, above: Node): boolean =>
  !!node && (node === above || isWithin(node.parentNode, above));

/** Neither the node nor anything above it lets touches through. */
export function takesTouches(node: Node | null): boolean {
  return !node || (!node.ignoresTouch && takesTouches(node.parentNode));
}

class Finger implements Touch {
  dx = 0;
  dy = 0;
  readonly startX: number;
  readonly startY: number;
  taker?: TouchListener;
  private readonly showings: number;

  constructor(
    readonly id: number,
    readonly target: Node,
    public x: number,
    public y: number,
    public time: number,
    private listeners: TouchListener[],
    /** What it was aimed at had just changed when it came down, or has since. */
    public isLate: boolean,
  ) {
    this.startX = x;
    this.startY = y;
    this.showings = target.showings;
  }

  claim(listener: TouchListener): void {
    const others = this.listeners.filter((other) => other !== listener);
    this.listeners = [listener];
    for (const other of others) this.call(other, 'onTouchCancel');
  }

  /** It stays with those round the node. */
  leave(node: Node): void {
    const inside = this.listeners.filter((listener) => isWithin(listener.node, node));
    this.listeners = this.listeners.filter((listener) => !inside.includes(listener));
    for (const listener of inside) this.call(listener, 'onTouchCancel');
  }

  get isTap(): boolean {
    return !!this.taker || Math.hypot(this.x - this.startX, this.y - this.startY) < DRAG_SLACK;
  }

  /** A tap that was meant for something else. */
  get isStray(): boolean {
    const { target } = this;
    return this.isTap && (this.isLate || !target.isShown || target.showings !== this.showings);
  }

  tell(hook: Hook): void {
    for (const listener of [...this.listeners]) if (this.listeners.includes(listener)) this.call(listener, hook);
  }

  moveTo(x: number, y: number, time: number): void {
    this.dx = x - this.x;
    this.dy = y - this.y;
    this.x = x;
    this.y = y;
    this.time = time;
  }

  private call(listener: TouchListener, hook: Hook): void {
    if ((listener as { isValid?: boolean }).isValid !== false) guard(hook, () => listener[hook]?.(this));
  }
}

/** Brings fingers to the nodes under them. */
export class Touches extends EventEmitter<TouchEvents> {
  private readonly fingers = new Map<number, Finger>();
  private readonly hasty = new HastyTaps((place) => nodeAt(this.root, place));
  /** The one that came down last. */
  private latest = KEY;

  constructor(private readonly root: Node) {
    super();
  }

  /** Where fingers are now. */
  get places(): PointData[] {
    return [...this.fingers.values()];
  }

  start(id: number, x: number, y: number, time = performance.now()): void {
    this.cancel(id);
    const point = { x, y };
    const isLate = id !== KEY && this.isHasty(point);
    if (id !== KEY) {
      this.hasty.press(point, isLate);
      this.latest = id;
    }
    this.emit('press', point);
    const target = nodeAt(this.root, point);
    if (!target) return;
    const listeners: TouchListener[] = [];
    for (let node: Node | null = target; node; node = node.parentNode)
      listeners.push(...node.components.filter(isListener));
    const finger = new Finger(id, target, x, y, time, listeners, isLate);
    this.fingers.set(id, finger);
    finger.tell('onTouchStart');
  }

  move(id: number, x: number, y: number, time = performance.now()): void {
    const finger = this.fingers.get(id);
    if (!finger) return;
    finger.moveTo(x, y, time);
    finger.tell('onTouchMove');
    // Nobody taps there while he drags something. Once he lets go he sees what lies under his finger.
    if (id === this.latest && !finger.isTap) this.hasty.reset();
  }

  end(id: number, x: number, y: number, time = performance.now()): void {
    const finger = this.fingers.get(id);
    if (!finger) return;
    this.fingers.delete(id);
    finger.moveTo(x, y, time);
    // A dialog that has closed under the finger gets no tap any more.
    const counts = takesTouches(finger.target) && !finger.isStray;
    const { isTap } = finger;
    if (!isTap && id !== KEY) this.hasty.aim(finger);
    if (counts && isTap) this.emit('willTap', finger);
    finger.tell(counts ? 'onTouchEnd' : 'onTouchCancel');
    if (counts && isTap) this.emit('tap', finger);
  }

  cancel(id: number): void {
    const finger = this.fingers.get(id);
    this.fingers.delete(id);
    finger?.tell('onTouchCancel');
  }

  wheel(x: number, y: number, dx: number, dy: number): void {
    for (let node = nodeAt(this.root, { x, y }); node; node = node.parentNode) {
      for (const component of node.components) if (isWheelListener(component) && component.onWheel(dx, dy)) return;
    }
  }

  /** Whether a tap at that place does nothing now: something else lay there a moment ago. */
  isHasty(point: PointData): boolean {
    // What has come since the last frame has no place yet.
    Flex.layOut();
    return this.hasty.isHasty(point);
  }

  /** The node shows something else now: fingers that are on it were aimed at what it showed before. */
  leave(node: Node): void {
    for (const finger of this.fingers.values()) finger.leave(node);
    this.mistrust(node);
  }

  /** The same where a finger may scroll on: only taps on the node were meant for something else. */
  mistrust(node: Node): void {
    for (const finger of this.fingers.values()) if (isWithin(finger.target, node)) finger.isLate = true;
    if (isWithin(this.hasty.target, node)) this.hasty.change();
  }

  cancelAll(): void {
    for (const id of [...this.fingers.keys()]) this.cancel(id);
    this.hasty.reset();
  }
}
