import { PoolManager } from '../../core/content/pool-manager';
import type { Node } from '../../engine/node';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import type { Point } from '../geometry/thing-utils';
import type { SceneLayer } from '../scene/scene-layer';

/** Size of a model for which the ring has its original size. */
const NORMAL_MODEL_SIZE = 100;
const MAX_RING_SCALE = 4;
/** Draw order of the ring, below all entities. */
const RING_DRAW_ORDER = -1;

const FRIENDLY_RING = 'other/renwuxuanzhong';
const HOSTILE_RING = 'other/guaiwuxuanzhong_dibu';
const HOSTILE_ARROW = 'other/guaiwuxuanzhong_jiantou';

/** Marks the player's target: with a ring on the ground, and an arrow above an enemy. */
export class SelectionRings {
  private bottom?: UISpineComp;
  private top?: UISpineComp;
  private scale = 1;

  /** Shows the ring. `size`: size of the model on the screen. */
  show(ground: SceneLayer, size: number, isHostile: boolean): void {
    this.scale = Math.min(Math.round((size / NORMAL_MODEL_SIZE) * 10) / 10, MAX_RING_SCALE);
    this.bottom ??= takeFromPool(ground);
    if (!this.bottom) return;
    ground.setOrder(this.bottom.node, RING_DRAW_ORDER);
    this.bottom.node.scale.set(this.scale);
    this.bottom.play(isHostile ? HOSTILE_RING : FRIENDLY_RING, 'animation');
  }

  /** Shows the arrow. `height`: height of everything below it. */
  showArrow(above: Node, height: number): void {
    this.top ??= takeFromPool(above);
    this.top?.node.position.set(0, -height);
    this.top?.node.scale.set(this.scale);
    this.top?.play(HOSTILE_ARROW, 'animation');
  }

  follow({ x, y }: Point): void {
    this.bottom?.node.position.set(x, y);
  }

  hide(): void {
    for (const ring of [this.bottom, this.top]) if (ring?.isValid) PoolManager.recycle(ring.node, 'SelectedEff');
    this.bottom = this.top = undefined;
  }
}

function takeFromPool(parent: Node): UISpineComp | undefined {
  const node = PoolManager.create('SelectedEff');
  if (node) parent.addChild(node);
  return node?.getComponent(UISpineComp) ?? undefined;
}
