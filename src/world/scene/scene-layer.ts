import { frames } from '../../engine/frame';
import { Node } from '../../engine/node';

/** Frames between two looks at who has overtaken whom: nobody sees so short a delay, and each time all are drawn anew. */
const BEAT = 4;

/** One layer of the world. What stands on it may have a draw order: what has a higher one covers the others. */
export class SceneLayer extends Node {
  private readonly orders = new WeakMap<object, number>();

  constructor(name: string) {
    super(name);
    // A layer on which nothing has stood yet isn't drawn at all.
    this.renderable = false;
    this.once('childAdded', () => {
      this.renderable = true;
      // A change in one layer leaves what the others have prepared for drawing as it is.
      this.isRenderGroup = true;
    });
  }

  setOrder(node: Node, order: number): void {
    this.orders.set(node, order);
  }

  /** Once a frame. As long as nobody has overtaken another, nothing has to be drawn anew. */
  sort(): void {
    const { children, renderGroup } = this;
    if (!renderGroup || (!renderGroup.structureDidChange && frames.count % BEAT)) return;
    for (let i = 1; i < children.length; i++) {
      if (this.orderOf(children[i]!) >= this.orderOf(children[i - 1]!)) continue;
      children.sort((a, b) => this.orderOf(a) - this.orderOf(b));
      renderGroup.structureDidChange = true;
      break;
    }
  }

  private orderOf(child: object): number {
    return this.orders.get(child) ?? 0;
  }
}
