import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import type { Point } from '../geometry/thing-utils';
import type { Camera } from '../scene/camera';

const SECONDS = 0.2;

/** Lets the view come after somebody who has been put elsewhere, instead of jumping there with him. */
export class CameraGlide {
  /** From where he is to where the view began. */
  private lag: Point = { x: 0, y: 0 };
  private left = 0;

  constructor(
    private readonly camera: Camera,
    private readonly node: Node,
  ) {}

  /** The part of its way that the view has still before it. */
  get part(): number {
    return this.left;
  }

  set part(part: number) {
    const { node, lag, camera } = this;
    this.left = part;
    camera.lookAt({ x: node.x + lag.x * part, y: node.y + lag.y * part });
  }

  begin(from: Point): void {
    const { node, lag, left, camera } = this;
    this.lag = { x: from.x + lag.x * left - node.x, y: from.y + lag.y * left - node.y };
    camera.follow();
    this.part = 1;
    stopMotions(this);
    move<CameraGlide>(this, node)
      .to(SECONDS, { part: 0 }, 'cubicOut')
      .call(() => camera.follow(node))
      .start();
  }
}
