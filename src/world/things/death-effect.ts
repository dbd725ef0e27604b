import { PoolManager } from '../../core/content/pool-manager';
import { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Thing } from './thing';

/** Effect for the death of an entity whose model has no animation for it. */
export class MonsterDeadEff extends EffectSpineComponent {
  private playCount = 0;

  /** Plays the effect once, and returns it to its pool. */
  init(): void {
    const round = ++this.playCount;
    const end = () => {
      if (round === this.playCount) PoolManager.recycle(this.node, 'MonsterDead');
    };
    this.play('siwang', 0, 0, 0, end);
    this.playAni('animation');
  }
}

export function showDeath({ node, home, scale }: Thing): void {
  const effect = PoolManager.create('MonsterDead')?.getComponent(MonsterDeadEff);
  if (!effect) return;
  const { thingNode } = home.scene;
  thingNode.addChild(effect.node);
  thingNode.setOrder(effect.node, node.y);
  effect.node.position.copyFrom(node.position);
  effect.node.scale.set(scale);
  effect.init();
}
