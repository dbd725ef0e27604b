import { type PointData, Sprite } from 'pixi.js';
import { move } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { motion } from './appear';
import { skinTexture } from './textures';

/** How far an arc bends aside, as a part of its length. */
const BEND = 0.2;
/** What arrives is so small. */
const SMALL = 0.45;
/** It leaves a spark behind at every such part of its way. */
const SPARKS = 0.07;

/** Goes along an arc from one place to another, and leaves sparks. */
class Arc {
  private at = 0;
  private sparks = 0;

  constructor(
    private readonly node: Node,
    private readonly from: PointData,
    private readonly to: PointData,
  ) {}

  get part(): number {
    return this.at;
  }

  set part(part: number) {
    this.at = part;
    const { from, to, node } = this;
    const aside = 4 * part * (1 - part) * BEND;
    node.x = from.x + (to.x - from.x) * part + (to.y - from.y) * aside;
    node.y = from.y + (to.y - from.y) * part - (to.x - from.x) * aside;
    for (; part > this.sparks * SPARKS; this.sparks++) leaveSpark(node, this.sparks);
  }
}

function leaveSpark(node: Node, index: number): void {
  const around = node.parentNode!;
  const aside = index % 2 ? 9 : -9;
  const spark = new Sprite({ texture: skinTexture('twinkle'), anchor: 0.5, x: node.x + aside, y: node.y - aside });
  around.addChildAt(spark, 0);
  move(spark, around)
    .to(0.45, { scale: 0.2, alpha: 0 }, 'quadIn')
    .call(() => spark.destroy())
    .start();
}

/**
 * Sends something that stands by itself to another place on its parent, and ends it there. What is new to the player
 * shows itself and stays for a moment first, so that his eye can follow.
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
    move(node)
      .delay(wait + stays)
      .to(0.12, { alpha: 0 })
      .call(end)
      .start();
    return;
  }
  const arc = new Arc(node, { x: node.x, y: node.y }, to);
  if (stays) node.scale.set(0);
  move(node)
    .delay(wait)
    .to(stays ? 0.2 : 0, { scale: 1 }, 'backOut')
    .delay(stays)
    .together(move(arc, node).to(seconds, { part: 1 }, 'quadIn'), move(node).to(seconds, { scale: SMALL }, 'quadIn'))
    .call(end)
    .start();
}
