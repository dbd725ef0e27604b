import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import type { Point } from '../geometry/thing-utils';
import type { Camera } from '../scene/camera';

const GLIDE_SECONDS = 0.2;

/** Moves the view smoothly to a character whose position was corrected, instead of jumping there. */
export class CameraGlide {
  /** Offset from the character to where the view started. */
  private lag: Point = { x: 0, y: 0 };
  private left = 0;

  constructor(
    private readonly camera: Camera,
    private readonly node: Node,
  ) {}

  /** Part of the way that is left, from 1 to 0. */
  get remainingShare(): number {
    return this.left;
  }

  set remainingShare(part: number) {
    const { node, lag, camera } = this;
    this.left = part;
    camera.lookAt({ x: node.x + lag.x * part, y: node.y + lag.y * part });
  }

  begin(from: Point): void {
    const { node, lag, left, camera } = this;
    this.lag = { x: from.x + lag.x * left - node.x, y: from.y + lag.y * left - node.y };
    camera.follow();
    this.remainingShare = 1;
    stopMotions(this);
    animate<CameraGlide>(this, node)
      .to(GLIDE_SECONDS, { remainingShare: 0 }, 'cubicOut')
      .call(() => camera.follow(node))
      .start();
  }
}
