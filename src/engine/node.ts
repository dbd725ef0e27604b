import { Container, type ContainerChild, type PointData } from 'pixi.js';
import { Flex, type FlexOwner, type Style } from './flex';
import { guard } from './report';

/** Methods that a node calls on its components. */
export interface NodeComponent {
  callView(): void;
  callLoad(): void;
  callEnable(): void;
  onResize?(width: number, height: number): void;
  onDestroy?(): void;
}

type Constructor<C> = abstract new (...args: never[]) => C;

/**
 * A node in the game's tree, with components on it. A node with a `style` is laid out by flex: its `x` and `y` are then
 * an offset from the position that its parent gives it. Any other node is positioned by `x` and `y`. Sprites and texts
 * that it draws are plain PixiJS children, which the methods here skip.
 */
export class Node extends Container implements FlexOwner {
  /** Number of nodes that exist. Tests check that opening and closing a view doesn't change it. */
  static count = 0;
  readonly components: NodeComponent[] = [];
  private box?: Flex;
  private left = 0;
  private top = 0;
  private boxWidth = 0;
  private boxHeight = 0;
  private placedAt = -1;
  private anchorX = 0;
  private anchorY = 0;
  private live = false;
  private isEnding = false;
  private shownInTree = false;
  /** How often the node has become visible. */
  showings = 0;
  /** Whether touches that hit none of the node's children end at the node, instead of reaching the nodes behind it. */
  blocksTouch = false;
  /** Whether touches pass through the node and everything in it. */
  ignoresTouch = false;
  /** Whether nothing outside the node's own rectangle can be touched. */
  clipsTouch = false;

  constructor(name = '') {
    super();
    Node.count++;
    this.label = name;
    this.on('added', this.onAdded, this);
    this.on('removed', this.onRemoved, this);
  }

  /** False as soon as the node is destroyed. */
  get isValid(): boolean {
    return !this.isEnding;
  }

  /** Whether the node is part of the running game. */
  get isLive(): boolean {
    return this.live;
  }

  /** Whether the node and all above it are visible, and part of the running game. */
  get isShown(): boolean {
    return this.shownInTree;
  }

  get parentNode(): Node | null {
    return this.parent instanceof Node ? this.parent : null;
  }

  /** The child nodes, from the lowest to the top-most. */
  get nodes(): Node[] {
    return this.children.filter((child): child is Node => child instanceof Node);
  }

  /** Index among the siblings. Numbers outside of the range are limited to it. */
  get siblingIndex(): number {
    return this.parentNode?.nodes.indexOf(this) ?? 0;
  }

  set siblingIndex(index: number) {
    const parent = this.parentNode;
    const siblings = parent?.nodes;
    if (!parent || !siblings) return;
    const at = siblings[Math.min(Math.max(Math.trunc(index), 0), siblings.length - 1)]!;
    if (at === this) return;
    parent.addChildAt(this, parent.getChildIndex(at));
    parent.box?.innerChanged();
  }

  override get visible(): boolean {
    return super.visible;
  }

  override set visible(visible: boolean) {
    if (visible === super.visible) return;
    super.visible = visible;
    if (this.box) {
      if (this.box.isLeftOut) this.joinParentLayout();
      this.box.shown = visible;
    }
    this.updateShown();
  }

  /** From 0 to 255. Everything below the node gets translucent as well. */
  get opacity(): number {
    return this.alpha * 255;
  }

  set opacity(opacity: number) {
    this.alpha = opacity / 255;
  }

  /** Merges properties into the style that the node has. */
  set style(style: Style) {
    if (!this.box) {
      this.box = new Flex(this);
      if (!this.visible) this.box.shown = false;
      this.joinParentLayout();
      for (const child of this.nodes) child.box?.detach();
      this.box.innerChanged();
    }
    this.box.setStyle(style);
  }

  get flex(): Flex | undefined {
    return this.box;
  }

  override get width(): number {
    return this.boxWidth;
  }

  override set width(width: number) {
    this.setSize(width, this.boxHeight);
  }

  override get height(): number {
    return this.boxHeight;
  }

  override set height(height: number) {
    this.setSize(this.boxWidth, height);
  }

  /** Sets the size of the node's rectangle, and never changes the scale. */
  override setSize(size: number | { width: number; height?: number }, height?: number): void {
    const [w, h] = typeof size === 'number' ? [size, height ?? size] : [size.width, size.height ?? size.width];
    if (this.box) this.style = { width: w, height: h };
    else this.resize(w, h);
  }

  /** Sets the point of the rectangle that lies at `x`, `y`: 0, 0 is the upper left corner, 1, 1 the lower right one. */
  setAnchor(x: number, y: number): void {
    this.anchorX = x;
    this.anchorY = y;
    this.pivot.set(this.boxWidth * x, this.boxHeight * y);
  }

  /** Finds the first node with this name inside this node, or the node at a path such as `foot/btnSort`. */
  find(path: string): Node | null {
    return path.split('/').reduce<Node | null>((node, name) => node && findBelow(node, name), this);
  }

  getComponent<C>(type: Constructor<C>): C | null {
    return (this.components.find((component) => component instanceof type) as C | undefined) ?? null;
  }

  addComponent<C extends NodeComponent>(type: new (node: Node) => C): C {
    const component = new type(this);
    if (this.live) {
      component.callView();
      component.callLoad();
      component.callEnable();
    }
    return component;
  }

  /** Whether a point of the stage lies on the node. */
  contains(point: PointData): boolean {
    return this.containsLocal(this.toLocal(point));
  }

  containsLocal({ x, y }: PointData): boolean {
    if (this.hitArea) return this.hitArea.contains(x, y);
    return x >= 0 && y >= 0 && x < this.boxWidth && y < this.boxHeight;
  }

  override updateLocalTransform(): void {
    if (this.placedAt === this._didContainerChangeTick) return;
    this.placedAt = this._didContainerChangeTick;
    super.updateLocalTransform();
    this.localTransform.tx += this.left;
    this.localTransform.ty += this.top;
  }

  override destroy(): void {
    if (!this.isValid) return;
    this.isEnding = true;
    Node.count--;
    this.removeFromParent();
    for (const component of this.components) guard('onDestroy', () => component.onDestroy?.());
    super.destroy({ children: true });
    this.box?.free();
    this.box = undefined;
  }

  innerBoxes(): Flex[] {
    return this.children.flatMap((child) => (child instanceof Node && child.box ? child.box : []));
  }

  onPlaced(left: number, top: number, width: number, height: number): void {
    if (left !== this.left || top !== this.top) {
      this.left = left;
      this.top = top;
      this._onUpdate();
    }
    this.resize(width, height);
  }

  private resize(width: number, height: number): void {
    if (width === this.boxWidth && height === this.boxHeight) return;
    this.boxWidth = width;
    this.boxHeight = height;
    // A node in a layout scales and rotates around its middle, any other one around its anchor.
    if (this.box) this.origin.set(width / 2, height / 2);
    else this.pivot.set(width * this.anchorX, height * this.anchorY);
    for (const component of this.components) guard('onResize', () => component.onResize?.(width, height));
  }

  private onAdded(parent: ContainerChild): void {
    this.joinParentLayout();
    if (!(parent instanceof Node) || !parent.live) return;
    this.enterGame();
    this.updateShown();
  }

  private onRemoved(parent: ContainerChild): void {
    this.box?.detach();
    if (parent instanceof Node) parent.box?.innerChanged();
    if (this.live) this.leaveGame();
  }

  private joinParentLayout(): void {
    const above = this.parentNode?.box;
    if (!this.box) return;
    if (above) above.innerChanged();
    else if (this.live) this.box.becomeRoot();
  }

  /** Makes the node part of the running game. Everything below it is loaded first. */
  enterGame(): void {
    this.live = true;
    if (!this.parentNode?.box) this.box?.becomeRoot();
    for (const component of this.components) component.callView();
    for (const child of this.nodes) if (!child.live) child.enterGame();
    for (const component of this.components) component.callLoad();
  }

  private leaveGame(): void {
    this.live = false;
    if (!this.parentNode?.box) this.box?.detach();
    this.updateShown();
    for (const child of this.nodes) child.leaveGame();
  }

  /** Updates whether the node is shown, and tells the components on it and below when that changes. */
  updateShown(): void {
    const shown = this.live && this.visible && (this.parentNode?.shownInTree ?? true);
    if (shown === this.shownInTree) return;
    this.shownInTree = shown;
    if (shown) this.showings++;
    for (const component of this.components) component.callEnable();
    for (const child of this.nodes) child.updateShown();
  }
}

function findBelow(node: Node, name: string): Node | null {
  const below = node.nodes;
  return (
    below.find((child) => child.label === name) ??
    below.reduce<Node | null>((found, child) => found ?? findBelow(child, name), null)
  );
}
