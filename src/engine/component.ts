import type { Style } from './flex';
import { addFrameListener, removeFrameListener } from './frame';
import { Node, type NodeComponent } from './node';
import { guard } from './report';
import { schedule } from './schedule';

type EmptyChild = null | undefined | false | 0 | '';
export type Child = Component | EmptyChild | readonly Child[];

/**
 * Base of everything that runs on a node. Without a node in its constructor it creates one.
 *
 * Lifecycle: constructor, `view`, `onLoad` (once, after everything below it), `onEnable`, `start` (once), `update` in
 * each frame, `onDisable`, `onDestroy`. All of these are optional.
 */
export class Component implements NodeComponent {
  readonly node: Node;
  private isBuilt = false;
  private isLoaded = false;
  isStarted = false;
  private isEnabled = true;
  private isRunning = false;

  constructor(node: Node = new Node()) {
    this.node = node;
    node.components.push(this);
  }

  /** Returns what the component shows. Called once, before `onLoad`. */
  declare view?: () => Child;

  onLoad?(): void;
  onEnable?(): void;
  start?(): void;
  update?(seconds: number): void;
  /** Called after every `update` and every motion of the frame. */
  lateUpdate?(seconds: number): void;
  onDisable?(): void;
  onDestroy?(): void;
  /** Called when the node's rectangle has another size. */
  onResize?(width: number, height: number): void;

  get isValid(): boolean {
    return this.node.isValid;
  }

  get name(): string {
    return this.node.label;
  }

  /** Name by which tests and the tutorial find the node. */
  set name(name: string) {
    this.node.label = name;
  }

  get visible(): boolean {
    return this.node.visible;
  }

  set visible(visible: boolean) {
    this.node.visible = visible;
  }

  get enabled(): boolean {
    return this.isEnabled;
  }

  /** A disabled component isn't updated. Its node stays as it is. */
  set enabled(enabled: boolean) {
    this.isEnabled = enabled;
    this.callEnable();
  }

  set style(style: Style) {
    this.node.style = style;
  }

  /** Adds children to those that the node has. */
  set children(children: Child) {
    this.append(children);
  }

  /** Destroys all children, and adds others. */
  replaceChildren(children: Child): void {
    for (const node of this.node.nodes) node.destroy();
    this.append(children);
  }

  protected append(children: Child): void {
    for (const child of [children].flat(9 as 1) as (Component | EmptyChild)[]) {
      if (child) this.node.addChild(child.node);
    }
  }

  /**
   * Calls a function once after a number of seconds, unless the node is destroyed before. Returns a function that
   * cancels the call.
   */
  scheduleOnce(run: () => void, seconds = 0): () => void {
    return schedule(this, run, seconds, 1);
  }

  schedule(run: () => void, seconds: number, times?: number): () => void {
    return schedule(this, run, seconds, times);
  }

  destroy(): void {
    this.node.destroy();
  }

  callView(): void {
    if (this.isBuilt) return;
    this.isBuilt = true;
    if (!this.view) return;
    // Inside a flex layout the component takes part in it, even without a style of its own.
    if (this.node.parentNode?.flex && !this.node.flex) this.style = {};
    guard(`${this.constructor.name}.view`, () => this.append(this.view!()));
  }

  callLoad(): void {
    if (this.isLoaded) return;
    this.isLoaded = true;
    if (this.onLoad) guard(`${this.constructor.name}.onLoad`, () => this.onLoad!());
  }

  callEnable(): void {
    const running = this.isLoaded && this.isEnabled && this.node.isShown;
    if (running === this.isRunning) return;
    this.isRunning = running;
    if (running) {
      addFrameListener(this);
      if (this.onEnable) guard(`${this.constructor.name}.onEnable`, () => this.onEnable!());
    } else {
      removeFrameListener(this);
      if (this.onDisable) guard(`${this.constructor.name}.onDisable`, () => this.onDisable!());
    }
  }
}
