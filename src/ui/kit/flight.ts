import { type PointData, Sprite } from 'pixi.js';
import { animate } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from './appear';
import { skinTexture } from './textures';

/** How far an arc bends aside, as a share of its length. */
const ARC_BEND = 0.2;
const ARRIVAL_SCALE = 0.45;
/** Distance between two sparks, as a share of the whole way. */
const SPARK_INTERVAL_SHARE = 0.07;

/** Moves a node along an arc from one position to another, and leaves sparks behind it. */
class ArcMotion {
  private at = 0;
  private sparks = 0;

  constructor(
    private readonly node: Node,
    private readonly from: PointData,
    private readonly to: PointData,
  ) {}

  get flownShare(): number {
    return this.at;
  }

  set flownShare(part: number) {
    this.at = part;
    const { from, to, node } = this;
    const aside = 4 * part * (1 - part) * ARC_BEND;
    node.x = from.x + (to.x - from.x) * part + (to.y - from.y) * aside;
    node.y = from.y + (to.y - from.y) * part - (to.x - from.x) * aside;
    for (; part > this.sparks * SPARK_INTERVAL_SHARE; this.sparks++) addSpark(node, this.sparks);
  }
}

function addSpark(node: Node, index: number): void {
  const around = node.parentNode!;
  const aside = index % 2 ? 9 : -9;
  const spark = new Sprite({ texture: skinTexture('twinkle'), anchor: 0.5, x: node.x + aside, y: node.y - aside });
  around.addChildAt(spark, 0);
  animate(spark, around)
    .to(0.45, { scale: 0.2, alpha: 0 }, 'quadIn')
    .call(() => spark.destroy())
    .start();
}

/**
 * Moves a node to another position on its parent and destroys it there. With `stays`, the node first appears and stays
 * for that many seconds, so that the player can follow it.
 */
export function flyTo(
  node: Node,
  to: PointData,
  { wait = 0, stays = 0, seconds = 0.5, onArrive = () => {} } = {},
): void {
  const end = () => {
    node.destroy();
    onArrive();
  };
  if (motion.isReduced) {
    animate(node)
      .delay(wait + stays)
      .to(0.12, { alpha: 0 })
      .call(end)
      .start();
    return;
  }
  const arc = new ArcMotion(node, { x: node.x, y: node.y }, to);
  if (stays) node.scale.set(0);
  animate(node)
    .delay(wait)
    .to(stays ? 0.2 : 0, { scale: 1 }, 'backOut')
    .delay(stays)
    .together(
      animate(arc, node).to(seconds, { flownShare: 1 }, 'quadIn'),
      animate(node).to(seconds, { scale: ARRIVAL_SCALE }, 'quadIn'),
    )
    .call(end)
    .start();
}
