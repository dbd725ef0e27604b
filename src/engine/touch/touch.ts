import { EventEmitter, type PointData } from 'pixi.js';
import { Flex } from '../flex';
import { Node, type NodeComponent } from '../node';
import { guard } from '../report';
import { HastyTaps } from './hasty-taps';

/** A finger, from the moment it touches the stage. All positions are in design pixels of the stage. */
export interface Touch {
  readonly id: number;
  x: number;
  y: number;
  readonly startX: number;
  readonly startY: number;
  /** Movement since the last event. */
  dx: number;
  dy: number;
  /** When the last event happened, in milliseconds on the clock of `performance.now()`. */
  time: number;
  /** The top-most node under the finger when it came down. */
  readonly target: Node;
  /**
   * The listener that answers to the tap. The innermost one enters itself here, and those around it then ignore the
   * tap.
   */
  taker?: TouchListener;
  /** Gives the touch to this listener alone: all others get `onTouchCancel`. */
  claim(listener: TouchListener): void;
}

/**
 * A component with at least one of these methods gets the touches on its node. The innermost component is called first.
 */
export interface TouchListener {
  readonly node?: Node;
  onTouchStart?(touch: Touch): void;
  onTouchMove?(touch: Touch): void;
  onTouchEnd?(touch: Touch): void;
  onTouchCancel?(touch: Touch): void;
}

type TouchMethod = Exclude<keyof TouchListener, 'node'>;

/** Component that scrolls with the mouse wheel. */
interface WheelListener {
  /** Returns false if the component doesn't use the movement. The components around it get it then. */
  onWheel(dx: number, dy: number): boolean;
}

/** Design pixels that a finger has to move before it drags something. */
export const MIN_DRAG_DISTANCE = 12;

/**
 * Touch id of a keyboard key that presses a button. Keys have no position, so their taps are never ignored as hasty.
 */
export const KEY_TOUCH_ID = -1;

interface TouchEvents {
  /** Emitted once for each touch on the stage, wherever it lands. */
  press: [touch: PointData];
  /** Emitted for a tap, before the touched component handles it. */
  willTap: [touch: Touch];
  /** Emitted for a tap, after the touched component has handled it. */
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

/** Whether touches reach a node: neither the node nor any above it has `ignoresTouch`. */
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
    /** Whether the target changed just before the finger came down, or has changed since. Its tap is ignored then. */
    public isLate: boolean,
  ) {
    this.startX = x;
    this.startY = y;
    this.showings = target.showings;
  }

  claim(listener: TouchListener): void {
    const others = this.listeners.filter((other) => other !== listener);
    this.listeners = [listener];
    for (const other of others) this.callListener(other, 'onTouchCancel');
  }

  /** Cancels the touch for listeners inside a node. Those around the node keep it. */
  cancelWithin(node: Node): void {
    const inside = this.listeners.filter((listener) => isWithin(listener.node, node));
    this.listeners = this.listeners.filter((listener) => !inside.includes(listener));
    for (const listener of inside) this.callListener(listener, 'onTouchCancel');
  }

  get isTap(): boolean {
    return !!this.taker || Math.hypot(this.x - this.startX, this.y - this.startY) < MIN_DRAG_DISTANCE;
  }

  /** Whether this is a tap that was meant for something else. */
  get isMisdirectedTap(): boolean {
    const { target } = this;
    return this.isTap && (this.isLate || !target.isShown || target.showings !== this.showings);
  }

  callListeners(hook: TouchMethod): void {
    for (const listener of [...this.listeners])
      if (this.listeners.includes(listener)) this.callListener(listener, hook);
  }

  moveTo(x: number, y: number, time: number): void {
    this.dx = x - this.x;
    this.dy = y - this.y;
    this.x = x;
    this.y = y;
    this.time = time;
  }

  private callListener(listener: TouchListener, hook: TouchMethod): void {
    if ((listener as { isValid?: boolean }).isValid !== false) guard(hook, () => listener[hook]?.(this));
  }
}

/** Passes touches on to the components of the nodes under the fingers. */
export class Touches extends EventEmitter<TouchEvents> {
  private readonly fingers = new Map<number, Finger>();
  private readonly hasty = new HastyTaps((place) => nodeAt(this.root, place));
  /** Id of the finger that came down last. */
  private latestId = KEY_TOUCH_ID;

  constructor(private readonly root: Node) {
    super();
  }

  /** Current positions of all fingers. */
  get positions(): PointData[] {
    return [...this.fingers.values()];
  }

  start(id: number, x: number, y: number, time = performance.now()): void {
    this.cancel(id);
    const point = { x, y };
    const isLate = id !== KEY_TOUCH_ID && this.isHasty(point);
    if (id !== KEY_TOUCH_ID) {
      this.hasty.handlePress(point, isLate);
      this.latestId = id;
    }
    this.emit('press', point);
    const target = nodeAt(this.root, point);
    if (!target) return;
    const listeners: TouchListener[] = [];
    for (let node: Node | null = target; node; node = node.parentNode)
      listeners.push(...node.components.filter(isListener));
    const finger = new Finger(id, target, x, y, time, listeners, isLate);
    this.fingers.set(id, finger);
    finger.callListeners('onTouchStart');
  }

  move(id: number, x: number, y: number, time = performance.now()): void {
    const finger = this.fingers.get(id);
    if (!finger) return;
    finger.moveTo(x, y, time);
    finger.callListeners('onTouchMove');
    // A drag isn't followed by a second tap there. When it ends, the player sees what is under his finger.
    if (id === this.latestId && !finger.isTap) this.hasty.reset();
  }

  end(id: number, x: number, y: number, time = performance.now()): void {
    const finger = this.fingers.get(id);
    if (!finger) return;
    this.fingers.delete(id);
    finger.moveTo(x, y, time);
    // A dialog that has closed while the finger was down gets no tap any more.
    const counts = takesTouches(finger.target) && !finger.isMisdirectedTap;
    const { isTap } = finger;
    if (!isTap && id !== KEY_TOUCH_ID) this.hasty.storeSeenTarget(finger);
    if (counts && isTap) this.emit('willTap', finger);
    finger.callListeners(counts ? 'onTouchEnd' : 'onTouchCancel');
    if (counts && isTap) this.emit('tap', finger);
  }

  cancel(id: number): void {
    const finger = this.fingers.get(id);
    this.fingers.delete(id);
    finger?.callListeners('onTouchCancel');
  }

  wheel(x: number, y: number, dx: number, dy: number): void {
    for (let node = nodeAt(this.root, { x, y }); node; node = node.parentNode) {
      for (const component of node.components) if (isWheelListener(component) && component.onWheel(dx, dy)) return;
    }
  }

  /** Whether a tap at this position is ignored now, because something else was there a moment ago. */
  isHasty(point: PointData): boolean {
    // Nodes that were added since the last frame have no position yet.
    Flex.layOut();
    return this.hasty.isHasty(point);
  }

  /** Cancels the touches on a node that shows something else now: they were aimed at what it showed before. */
  cancelWithin(node: Node): void {
    for (const finger of this.fingers.values()) finger.cancelWithin(node);
    this.ignoreTapsOn(node);
  }

  /** Ignores taps that began on a node before it changed. Unlike `cancelWithin`, it lets those fingers scroll on. */
  ignoreTapsOn(node: Node): void {
    for (const finger of this.fingers.values()) if (isWithin(finger.target, node)) finger.isLate = true;
    if (isWithin(this.hasty.target, node)) this.hasty.markTargetChanged();
  }

  cancelAll(): void {
    for (const id of [...this.fingers.keys()]) this.cancel(id);
    this.hasty.reset();
  }
}
