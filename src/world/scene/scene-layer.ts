import { frameCounter } from '../../engine/frame';
import { Node } from '../../engine/node';

/**
 * Frames between two checks whether the draw order has changed. Each change redraws the whole layer, and nobody notices
 * the short delay.
 */
const SORT_INTERVAL_FRAMES = 4;

/** A layer of the world. Nodes on it can have a draw order: higher ones cover lower ones. */
export class SceneLayer extends Node {
  private readonly orders = new WeakMap<object, number>();

  constructor(name: string) {
    super(name);
    // A layer isn't drawn until it has its first node.
    this.renderable = false;
    this.once('childAdded', () => {
      this.renderable = true;
      // Each layer is a render group, so that a change in one leaves the drawing data of the others as it is.
      this.isRenderGroup = true;
    });
  }

  setOrder(node: Node, order: number): void {
    this.orders.set(node, order);
  }

  /** Sorts the nodes by their draw order. Called once a frame, and does nothing while the order is right. */
  sort(): void {
    const { children, renderGroup } = this;
    if (!renderGroup || (!renderGroup.structureDidChange && frameCounter.count % SORT_INTERVAL_FRAMES)) return;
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
