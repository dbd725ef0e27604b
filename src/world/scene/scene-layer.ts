import { Node } from '../../engine/node';

/** One layer of the world. What stands on it may have a draw order: what has a higher one covers the others. */
export class SceneLayer extends Node {
  private readonly orders = new WeakMap<object, number>();

  constructor(name: string) {
    super(name);
    // A change in one layer leaves what the others have prepared for drawing as it is.
    this.isRenderGroup = true;
    this.renderable = false;
  }

  setOrder(node: Node, order: number): void {
    this.orders.set(node, order);
  }

  /**
   * Once a frame. As long as nobody has overtaken another, nothing has to be drawn anew. A layer on which nothing has stood
   * yet isn't drawn at all.
   */
  sort(): void {
    const { children } = this;
    if (children.length && !this.renderable) this.renderable = true;
    for (let i = 1; i < children.length; i++) {
      if (this.orderOf(children[i]!) >= this.orderOf(children[i - 1]!)) continue;
      children.sort((a, b) => this.orderOf(a) - this.orderOf(b));
      this.renderGroup.structureDidChange = true;
      break;
    }
  }

  private orderOf(child: object): number {
    return this.orders.get(child) ?? 0;
  }
}
