import { PoolManager } from '../../core/content/pool-manager';
import type { Node } from '../../engine/node';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import type { Point } from '../geometry/thing-utils';
import type { SceneLayer } from '../scene/scene-layer';

/** The height of a model that the rings fit as they are drawn. */
const NORMAL_HEIGHT = 100;
const LARGEST = 4;
/** Below all who stand on the map. */
const LOWEST = -1;

const FRIENDLY = 'other/renwuxuanzhong';
const HOSTILE = 'other/guaiwuxuanzhong_dibu';
const ARROW = 'other/guaiwuxuanzhong_jiantou';

/** Shows who is the player's target. */
export class Rings {
  private bottom?: UISpineComp;
  private top?: UISpineComp;

  /** `above`: where enemies have an arrow over them; `height`: how high their model is drawn. */
  show(ground: SceneLayer, above: Node | undefined, height: number): void {
    const scale = Math.min(Math.round((height / NORMAL_HEIGHT) * 10) / 10, LARGEST);
    this.bottom ??= take(ground);
    if (this.bottom) {
      ground.setOrder(this.bottom.node, LOWEST);
      this.bottom.node.scale.set(scale);
      this.bottom.play(above ? HOSTILE : FRIENDLY, 'animation');
    }
    if (!above) return;
    this.top ??= take(above);
    this.top?.node.position.set(0, -height);
    this.top?.node.scale.set(scale);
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
