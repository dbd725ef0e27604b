import { PoolManager } from '../../core/content/pool-manager';
import type { Node } from '../../engine/node';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import type { Point } from '../geometry/thing-utils';
import type { SceneLayer } from '../scene/scene-layer';

/** The size of a model that the ring fits as it is drawn. */
const NORMAL = 100;
const LARGEST = 4;
/** Below all who stand on the map. */
const LOWEST = -1;

const FRIENDLY = 'other/renwuxuanzhong';
const HOSTILE = 'other/guaiwuxuanzhong_dibu';
const ARROW = 'other/guaiwuxuanzhong_jiantou';

/** Shows who is the player's target: a ring on the ground, and an arrow over an enemy. */
export class Rings {
  private bottom?: UISpineComp;
  private top?: UISpineComp;
  private scale = 1;

  /** `size`: that of the model, as it is drawn. */
  show(ground: SceneLayer, size: number, isHostile: boolean): void {
    this.scale = Math.min(Math.round((size / NORMAL) * 10) / 10, LARGEST);
    this.bottom ??= take(ground);
    if (!this.bottom) return;
    ground.setOrder(this.bottom.node, LOWEST);
    this.bottom.node.scale.set(this.scale);
    this.bottom.play(isHostile ? HOSTILE : FRIENDLY, 'animation');
  }

  /** `height`: that of all over which the arrow stands. */
  point(above: Node, height: number): void {
    this.top ??= take(above);
    this.top?.node.position.set(0, -height);
    this.top?.node.scale.set(this.scale);
    this.top?.play(ARROW, 'animation');
  }

  follow({ x, y }: Point): void {
    this.bottom?.node.position.set(x, y);
  }

  hide(): void {
    for (const ring of [this.bottom, this.top]) if (ring?.isValid) PoolManager.recycle(ring.node, 'SelectedEff');
    this.bottom = this.top = undefined;
  }
}

function take(parent: Node): UISpineComp | undefined {
  const node = PoolManager.create('SelectedEff');
  if (node) parent.addChild(node);
  return node?.getComponent(UISpineComp) ?? undefined;
}
